import type { Locator } from 'vitest/browser'
import { expect, onTestFinished, test } from 'vitest'
import { page } from 'vitest/browser'
import { switchTab } from '@/framework'
import { topScreen } from '@/framework/stack'
import { launch, screen } from './launch'

/** A finger on its middle meets the button itself. */
const isFree = (button: Locator) => expect.poll(() => {
  const element = button.element()
  const { left, top, width, height } = element.getBoundingClientRect()
  return element.contains(document.elementFromPoint(left + width / 2, top + height / 2))
}).toBe(true)

test.each([[320, 568], [375, 667], [430, 932]])('at %i × %i the deposit\'s bar leaves free what must be tapped', async (width, height) => {
  await page.viewport(width, height)
  onTestFinished(() => page.viewport(390, 844))

  await launch({ as: 'newStore', open: '/pages/start/index/index' })
  await isFree(screen.getByText('去缴纳'))
  await screen.getByText('记 账').click()
  for (const key of ['1', '.', '0', '删除', '确认'])
    await isFree(screen.getByRole('button', { name: key, exact: true }))

  await switchTab('/pages/library/index/index')
  await isFree(screen.getByText('去缴纳'))
  await isFree(screen.getByText('批量操作'))
  await screen.getByText('iPhone 11').findElement()
  topScreen()!.scroller!.scrollTop = 10_000
  await isFree(screen.getByText('出库', { exact: true }).last())

  await launch({ as: 'smallCompany' })
  await isFree(screen.getByText('去签署'))
  topScreen()!.scroller!.scrollTop = 10_000
  await isFree(screen.getByText('已销售物品'))
})
