import { test } from 'vitest'
import { page } from 'vitest/browser'
import { launch } from '../launch'
import { samples } from '../samples'

const asked = import.meta.env.VITE_ROUTES?.split(' ').filter(Boolean) ?? []
const wanted = samples.filter(({ route }) => !asked.length || asked.some((part: string) => route.includes(part)))

test.skipIf(wanted.length)('no screen has such a route', () => {})

test.each(wanted)('$route $mode', async ({ route, as, query, kept, mode }) => {
  await page.viewport(Number(import.meta.env.VITE_SHOTS_WIDTH), 844)
  await launch({ as, open: route, query, kept })
  await new Promise(resolve => setTimeout(resolve, 400))
  const name = [route.slice(1).replaceAll('/', '.'), as, mode].filter(Boolean).join(' ')
  await page.screenshot({ path: `../../.cache/shots/${name}.png` })
})
