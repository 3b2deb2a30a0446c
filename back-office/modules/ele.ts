/*
 * Lists, counts and changes a store's goods, which are listed ('1'), sold ('2') or delisted ('3').
 * Every read of them goes through goodsOf, which works out anew whether the machine has left the
 * stock and then shows listed goods as delisted, without writing that back. Lists add the
 * machine's facts and filter and sort by the time that belongs to the state. Repricing, listing
 * and delisting share change, which checks the derived state before it updates the stored record.
 */
import type { EleGoodsRecord } from '../data/ele'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { EleGoods, EleGoodsQuery } from '@/records/ele'
import type { Id } from '@/records/reply'
import { eleEstimateOf } from '@/features/ele/estimate'
import { sameId } from '@/utils/common/ids'
import { wholeAmountPattern } from '@/utils/common/patterns'
import { now } from '@/utils/common/times'
import { everMachine, factsOf, modelTree, rowOf } from '../machines'
import { among, is, listIn, onDays } from '../matching'
import { given, ok, paged, refuse } from '../reply'
import { named } from './catalogue'

/** How a machine has left the stock, and when; nothing while it is there. */
function departureOf({ own }: Clerk, machineId: Id) {
  // A deletion is looked for first, so it wins over a sale: soldDel is 1 for deleted and 2 for
  // sold.
  const deleted = own.deletedMachines.find(machineId)
  if (deleted)
    return { soldDel: 1, time: deleted.delTime }
  if (own.machines.get(machineId).machineStatus === 3)
    return { soldDel: 2, time: own.sales.filter({ machineId }).at(-1)?.sellTime ?? null }
}

/** Of one shop, or of all. What has left the stock otherwise is off sale, and says how. */
const goodsOf = (call: Clerk, shopId?: Id) => call.own.eleGoods.filter(goods => is(shopId, goods.shopId)).map((goods) => {
  // Goods sold here are not asked about, or their own sale would count as having left the stock
  // otherwise.
  const gone = goods.productStatus === '2' ? undefined : departureOf(call, goods.machineId)
  // A listed machine deleted at T becomes '3' with delistingTime T. Goods that are '3' already
  // keep their own delistingTime and only gain soldDel.
  const offSale = gone && goods.productStatus === '1' && { productStatus: '3' as const, delistingTime: gone.time }
  return { ...goods, ...offSale, soldDel: gone?.soldDel }
})
type Goods = ReturnType<typeof goodsOf>[number]

function listed(call: Clerk, goods: Goods) {
  const row = rowOf(call, everMachine(call, goods.machineId))
  const { homeImageUrl, imeiNoFirst, totalCost } = row
  const { delistingTime = null, soldTime = null, soldDel, price } = goods
  return {
    ...goods,
    imgUrl: homeImageUrl,
    ...factsOf(row),
    imei: imeiNoFirst,
    totalCost,
    ...eleEstimateOf(price, totalCost),
    machineStatus: soldDel ? 4 : 2,
    delistingTime,
    soldTime,
  } satisfies EleGoods
}

/**
 * The words are the beginnings of field names: state '3' reads delistingStartTime and
 * delistingEndTime and sorts by delistingTime.
 */
const times = { 1: 'listing', 2: 'sold', 3: 'delisting' } as const

/** Those of one state, the newest first unless the query wants the oldest. */
function found(call: Clerk) {
  const { productStatus = '1', platShopPrimaryId, imei = '', isAsc, ...days } = given<Partial<EleGoodsQuery>>(call.query)
  const time = times[productStatus]
  const models = listIn(call.query, 'productNameList')
  const direction = isAsc === 'asc' ? 1 : -1
  // The state compared is the derived one, so goods whose machine was sold elsewhere turn up under
  // '3', although the record still says '1'.
  return goodsOf(call, platShopPrimaryId)
    .filter(goods => goods.productStatus === productStatus)
    .map(goods => listed(call, goods))
    .filter(row => among(models, row.productName) && row.imei.includes(imei) && onDays(days[`${time}StartTime`], days[`${time}EndTime`], row[`${time}Time`]!))
    .sort((one, other) => direction * one[`${time}Time`]!.localeCompare(other[`${time}Time`]!))
}

const machinesOf = (call: Clerk) => goodsOf(call, call.query.platShopPrimaryId)
  .filter(({ productStatus }) => productStatus === call.query.productStatus)
  .map(({ machineId }) => everMachine(call, machineId))

/** Only what is in the state that a step begins with can take it. */
function change(call: Clerk, machineId: Id, from: Goods['productStatus'], changes: Partial<EleGoodsRecord>) {
  // All shops are searched, again by derived state: a listed machine that has left the stock
  // counts as '3' and can't be repriced.
  const goods = goodsOf(call).find(goods => sameId(goods.machineId, machineId) && goods.productStatus === from) ?? refuse('商品状态已变化，请刷新后重试')
  // Such goods do pass the state check when someone lists them again from '3', so they are stopped
  // here.
  if (goods.soldDel)
    refuse('机器不在库存中，不能上架')
  // Delisting sends no price and skips this. A missing price has become NaN by now, which fails
  // the comparison with 0.
  if (changes.price !== undefined && !(changes.price > 0 && wholeAmountPattern.test(String(changes.price))))
    refuse('请输入正确的售价')
  call.own.eleGoods.update(goods.id, changes)
  return ok()
}

export const store: Operations<'store'> = {
  'POST /erp/ele/shop/getShopList': ({ own }) => ok(own.eleShops.rows),
  'GET /erp/ele/product/getProductCount': (call) => {
    const goods = goodsOf(call, call.query.id)
    // Counting the derived states keeps these numbers in step with the lists.
    const count = (status: Goods['productStatus']) => goods.filter(({ productStatus }) => productStatus === status).length
    return ok({ listingNum: count('1'), delistingNum: count('3'), soldNum: count('2') })
  },
  'GET /erp/ele/product/getProductList': call => paged(found(call), call.query),
  'GET /erp/ele/product/getModelList': call => ok(modelTree(machinesOf(call))),
  'GET /erp/ele/product/getModelListByProductName': (call) => {
    const models = machinesOf(call).filter(({ productName }) => named(productName, call.query.productName))
    // Models that share a name collapse into one entry, at the place of the first but with the
    // productId of the last.
    return ok([...new Map(models.map(({ productId, productName }) => [productName, { productId, productName }])).values()])
  },
  'POST /erp/ele/product/updatePrice': call => change(call, call.body.machineId, '1', { price: Number(call.body.price) }),
  'GET /erp/ele/product/listing': call => change(call, call.query.machineId, '3', { price: Number(call.query.price), productStatus: '1', listingTime: now() }),
  'GET /erp/ele/product/delisting': call => change(call, call.query.machineId, '1', { productStatus: '3', delistingTime: now() }),
}
