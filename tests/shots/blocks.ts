import { test } from 'vitest'
import { page } from 'vitest/browser'
import { launchScreens } from '../launch'
import Blocks from './Blocks.vue'

const wanted = !!import.meta.env.VITE_ROUTES?.split(' ').includes('blocks')

test.runIf(wanted).for(['store', 'company'] as const)('blocks in the colours of the %s edition', async (edition) => {
  await page.viewport(390, 2200)
  await launchScreens({ [edition === 'store' ? '/pages-store/my/basic/index' : '/pages-company/my/about/index']: Blocks })
  await new Promise(resolve => setTimeout(resolve, 400))
  await page.screenshot({ path: `../../.cache/shots/blocks ${edition}.png` })
})
