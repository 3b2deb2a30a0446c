/*
 * For seven tabbed lists, proves that pressing another tab clears the rows of the first one at
 * once, while the reply for the new tab is still out. Each line of the table gives the tab to
 * press, the account, the screen with its query, and the list request to hold back.
 */
import type { Method } from '#back-office/operation'
import type { Account } from './launch'
import type { Route } from '@/framework'
import { expect, test } from 'vitest'
import { launch, screen } from './launch'

const rows = () => screen.getByRole('article').elements()

test.each<[tab: string, as: Account, open: Route, query: object, list: [Method, path: string]]>([
  ['待审核', 'administrator', '/pages-store/tongshou/zelvo-order/sell-order/index', {}, ['GET', '/erp/syncSell/getMachineList']],
  ['已发货', 'administrator', '/pages-store/tongshou/zelvo-order/e-commerce-orders/index', {}, ['GET', '/erp/syncSell/getOrderList']],
  ['待拣货', 'company', '/pages-company/tongshou/zv-orders/same-city-order/index', {}, ['GET', '/erp/syncSell/getOrderList']],
  ['待收货', 'administrator', '/pages-store/tongshou/after-sales/index', {}, ['POST', '/erp/centerOrderAfterSales/getAppAfterSalesOrdersList']],
  ['已到账', 'administrator', '/pages-store/tongshou/settlement-manage/index/index', {}, ['POST', '/erp/centerSettlement/getAppCenterMerchantSettledList']],
  ['闲鱼鱼市', 'administrator', '/pages-store/tongshou/hot-model/index', {}, ['GET', '/erp/syncSell/getNewHotSalesProduct']],
  ['已售出', 'administrator', '/pages-store/tongshou/elm-goods-list/index', { tabsIndex: '1', shopId: 31 }, ['GET', '/erp/ele/product/getProductList']],
])('under %s nothing stands that was listed under another tab', async (tab, as, open, query, list) => {
  const { backOffice } = await launch({ as, open, query })
  await expect.poll(() => rows().length).toBeGreaterThan(0)
  // A promise that doesn't settle keeps the new list waiting, so any row found below is left over
  // from the first tab. It is set up after the first rows stand there, or they would be held back
  // too.
  backOffice.answer(...list, () => new Promise(() => {}))
  await screen.getByRole('radio', { name: new RegExp(tab) }).click()
  await expect.poll(rows).toEqual([])
})
