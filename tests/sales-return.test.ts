import type { ReturnableSale } from '@/features/sales/return'
import { expect, test } from 'vitest'
import { defineComponent, h, ref } from 'vue'
import ReturnDrawer from '@/features/sales/ReturnDrawer.vue'
import { useScreen } from '@/framework'
import { launchScreens, screen } from './launch'

const sale: ReturnableSale = { machineId: 7, sellId: 3, sellAmount: 1500, purchaseAmount: 1000, collectionStatus: 2, isViewCost: true }

/** A list with one sold machine. */
async function showSale(changes: Partial<ReturnableSale> = {}, texts: { refund?: string, anyone?: boolean } = {}) {
  let opened: object | undefined
  await launchScreens({
    '/pages-store/statistic/detail/index': defineComponent(() => {
      const drawer = ref<InstanceType<typeof ReturnDrawer>>()
      return () => [h('button', { onClick: () => drawer.value!.takeBack({ ...sale, ...changes }) }, '退货入库'), h(ReturnDrawer, { ref: drawer, ...texts })]
    }),
    '/pages-store/statistic/return-entry-lib/index': defineComponent(() => {
      opened = useScreen().query
      return () => h('p', '重新入库')
    }),
  })
  await screen.getByText('退货入库').click()
  return { opened: () => opened }
}

const figures = () => Array.from(document.querySelectorAll('dl dd'), figure => figure.textContent.trim())

test.each([
  [{}, '1400', ['1500元', '0元', '1400元', '赚100元', '900.00元'], '1000元（原入库成本）- 100（退货差额）'],
  [{}, '1600', ['1500元', '0元', '1600元', '亏100元', '1100.00元'], '1000元（原入库成本）+ 100（退货差额）'],
  [{ collectionStatus: 1 }, '0', ['1500元', '1500元', '1500元', '0元', '1000.00元'], '1000元（原入库成本）+ 0（退货差额）'],
  [{}, '0', ['1500元', '0元', '0元', '赚1500元', '-500.00元'], '1000元（原入库成本）- 1500（退货差额）'],
  [{}, '', ['1500元', '0元', '0元', '0元', '1000.00元'], '1000元（原入库成本）+ 0（退货差额）'],
  [{}, '12.', ['1500元', '0元', '0元', '赚1500元', '-500.00元'], '1000元（原入库成本）- 1500（退货差额）'],
  [{ collectionStatus: 1, sellAmount: 1200.5, purchaseAmount: 999.9 }, '100.25', ['1200.5元', '1200.5元', '1300.75元', '亏100.25元', '1100.15元'], '999.9元（原入库成本）+ 100.25（退货差额）'],
])('what a return does to the books: %j, %s back', async (changes, typed, expected, note) => {
  await showSale(changes)
  await screen.getByLabelText('退给顾客金额').fill(typed)
  expect(figures()).toEqual(expected)
  await expect.element(screen.getByText(note)).toBeVisible()
})

test('a return leads on with its figures once the amount is right', async () => {
  const { opened } = await showSale({ isViewCost: false }, { refund: '退款金额', anyone: true })
  await expect.element(screen.getByText('重新入库成本')).not.toBeInTheDocument()
  for (const wrong of ['', '01', '5.', '.5', '1.234']) {
    await screen.getByLabelText('退款金额').fill(wrong)
    await screen.getByText('确认').click()
    await expect.element(screen.getByRole('alert')).toHaveTextContent('请输入正确的退款金额')
  }
  expect(opened()).toBeUndefined()
  await screen.getByLabelText('退款金额').fill('0.00')
  await screen.getByText('确认').click()
  await expect.element(screen.getByText('重新入库')).toBeVisible()
  expect(opened()).toEqual({ machineId: '7', sellId: '3', returnAmount: '0.00', sellAmount: '1500', totalCostAmount: '1000', collectionStatus: '2', isViewCost: 'false', resetEntryLib: '-500.00' })
})

test.each([
  [{ isViewCost: false }, {}],
  [{ isViewCost: false, purchaseAmount: '***' }, { anyone: true }],
])('who may not see the cost takes nothing back: %j, %j', async (changes, texts) => {
  await showSale(changes, texts)
  await expect.element(screen.getByRole('alert')).toHaveTextContent('当前账号暂无权限')
  await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument()
})
