/*
 * Questions the simulated back office directly, without opening a page, about what dealers get to
 * see of each other's machines. `startMarket` holds one back office and hands out accounts on it,
 * so what one account sells is gone for another. The tests change stored rows or send requests as
 * one account, then compare the lists that another account finds. Many expectations are relative
 * to an earlier list, which has to be read before the change.
 */
import type { Account } from './launch'
import type { MarketplaceQuery, WholeMarketplaceMachine } from '@/records/marketplace'
import { expect, test } from 'vitest'
import { createBackOffice } from '#back-office/index'
import { anyOffer } from '@/features/marketplace/offers/offers'
import { colleague } from './launch'

/**
 * A page of 999 is meant to hold the whole market, because the tests compare lengths and would be
 * misled by a cut-off list. The coordinates are where the asker stands, and distances need them.
 */
const everywhere = { ...anyOffer, pageSize: 999, lng: 114.06, lat: 22.54 }

/** What dealers find of each other, whichever edition they use. */
function startMarket(backOffice = createBackOffice()) {
  // Accounts made by the same `startMarket` call share its back office. A second call without an
  // argument starts a separate market.
  const as = (account: Account) => {
    const ask = colleague(backOffice, account)
    // The query is spread last and so overrides the defaults. `list` is the last part of the path,
    // which lets the subscription feed reuse the same function.
    const find = async (query: Partial<MarketplaceQuery> = {}, list = 'getMachineByPosition') =>
      (await ask(`/erp/zvt/find/goods/${list}`, { ...everywhere, ...query })).rows as WholeMarketplaceMachine[]
    return { ask, find }
  }
  return { backOffice, as }
}

test('dealers of both editions find each other\'s machines, never their own, and only while these are in stock', async () => {
  const { backOffice, as } = startMarket()
  const listing = backOffice.store.marketplaceListings.get({ tenantId: 1, machineStatus: 1 })
  const machine = backOffice.store.machines.get(listing.machineId)
  // A mark to recognise this machine by when the details of all the found rows are searched below.
  machine.machineDescribe = '只此一台'
  const company = as('company')
  // The shop's phone number tells whose offer a row is. The same filter must find nothing when
  // that shop's own administrator asks.
  const theirs = (rows: WholeMarketplaceMachine[]) => rows.filter(({ phoneNumber }) => phoneNumber === '13800138000')

  const found = theirs(await company.find())
  expect(found.length).toBeGreaterThan(10)
  expect(theirs(await as('administrator').find())).toEqual([])
  // Offers without a distance count as farthest. Two of them subtract to NaN, which sorting treats
  // as equal, so they keep their order.
  const nearest = (await company.find()).map(({ distance }) => distance ?? Infinity)
  expect(nearest).toEqual(nearest.toSorted((one, other) => one - other))

  const details = await Promise.all(found.map(({ machineId }) => company.ask(`/erp/zvt/find/goods/getMachineDetailById/${machineId}`)))
  const { data } = details.find(({ data }) => data.machineDescribe === '只此一台')!
  expect(data).toMatchObject({ productName: machine.productName, weChatCode: 'huaqiang_phone' })
  // Searches the serialised answer so that a purchase price nested at any depth would be found.
  expect(JSON.stringify(data)).not.toContain('purchaseAmount')

  await as('administrator').ask('/erp/sell/outboundMachineBatch', { machineIds: [machine.machineId], sellAmount: '2500', paymentStatus: '2' })
  expect(listing).toMatchObject({ machineStatus: 4, soldDel: 2 })
  // A sold machine is no error: the answer is still 200, but with null for its data.
  expect(await company.ask(`/erp/zvt/find/goods/getMachineDetailById/${data.machineId}`)).toMatchObject({ code: 200, data: null })
  expect(theirs(await company.find())).toHaveLength(found.length - 1)
})

test('offers are narrowed by place, brand, model and report, and sorted by the three known orders', async () => {
  const { backOffice, as } = startMarket()
  const { ask, find } = as('company')
  const all = await find()
  const names = async (query: Partial<MarketplaceQuery>) => {
    // A filter that is ignored would return everything, and one that is misread could return
    // nothing. Both fail here, with the query as the message.
    const found = await find(query)
    expect(found.length, JSON.stringify(query)).toBeGreaterThan(0)
    expect(found.length, JSON.stringify(query)).toBeLessThan(all.length)
    return found.map(({ productName }) => productName)
  }
  // Walks from the first category to its first brand and that brand's first model, since each
  // request needs the id that the one before returned.
  const [category] = (await ask('/erp/zvt/common/product/getCategoryAll?isQualityReport=0&cityName=')).data
  const [brand] = (await ask(`/erp/zvt/common/product/getBrands/${category.zvCategoryId}`)).data
  const [model] = (await ask(`/erp/zvt/common/product/getSeriesAndProductList/${brand.zvBrandId}?value=`)).data
  // `model.number` promises how many there are: a 3 would require exactly three rows, all with
  // this model's name.
  expect(await names({ productIds: [model.zvProductId] })).toEqual(Array.from({ length: model.number }).fill(model.zvProductName))
  expect(new Set(await names({ brandId: '2' }))).not.toContain('iPhone 13')
  expect(await names({ cityName: '武汉市' })).toHaveLength(5)
  expect(await names({ isQualityReport: 1 })).not.toHaveLength(0)
  // Converted first because amounts may be text, and as text "900" would come after "3000".
  const prices = (await find({ orderByColumn: 'a.wholesale_amount' })).map(({ wholesaleAmount }) => Number(wholesaleAmount))
  expect(prices).toEqual(prices.toSorted((one, other) => one - other))
  // An unknown column is refused with an error, not replaced by a default order.
  expect(await ask('/erp/zvt/find/goods/getMachineByPosition', { ...everywhere, orderByColumn: 'id; drop table' })).toMatchObject({ code: 500 })

  // Who doesn't know where they are sees no distances; a shop that isn't shown gives away none.
  expect((await find({ lat: 0, lng: 0 })).every(({ distance }) => distance === null)).toBe(true)
  // The asker's position is given here, so the missing distance is due to the hidden shop. This
  // relies on the first offer in that city being the hidden dealer's.
  const hidden = backOffice.store.dealers.get({ shopStatus: 2 })
  const [offer] = await find({ cityName: hidden.cityName! })
  expect(offer).toMatchObject({ distance: null })
  expect(offer).not.toHaveProperty('phoneNumber')
})

test('the home shows what fits a subscription; there are ten at most, and a user\'s own', async () => {
  const { as } = startMarket()
  const { ask, find } = as('company')
  const feed = () => find({}, 'getMachineByPositionAndSubscribeList')
  const { data: subscriptions } = await ask('/erp/erpZvtSubscribe/getSubscribeList')
  const wanted = subscriptions.map(({ productName }: { productName: string }) => productName)
  const before = await feed()
  expect(before.length).toBeGreaterThan(0)
  expect(before.every(({ productName }) => wanted.includes(productName))).toBe(true)

  // An offer outside the current wishes, so its appearance in the feed can only come from the
  // subscription added below.
  const other = (await find()).find(({ productName }) => !wanted.includes(productName))!
  const { productName } = other
  // The search may return several models, so the exact name decides which id is used.
  const productId = (await ask(`/erp/product/getProducts/search?value=${encodeURIComponent(productName)}`)).data.find((model: { productName: string }) => model.productName === productName).productId
  const body = { productId, productName, memory: '', color: '', buyChannel: '', fineness: '', batteryHealth: '' }
  expect(await ask('/erp/erpZvtSubscribe/insertSubscribe', body)).toMatchObject({ code: 200 })
  expect((await feed()).some(row => row.machineId === other.machineId)).toBe(true)
  // The same body was accepted a moment ago. That one filled the limit of ten, so the test depends
  // on the account starting with nine.
  expect(await ask('/erp/erpZvtSubscribe/insertSubscribe', body)).toMatchObject({ code: 500, msg: '只可订阅10个型号' })

  // For an account with no subscriptions the feed is empty; it doesn't fall back to the general
  // offers.
  expect((await as('companyClerk').ask('/erp/erpZvtSubscribe/getSubscribeList')).data).toEqual([])
  expect(await as('companyClerk').find({}, 'getMachineByPositionAndSubscribeList')).toEqual([])
})
