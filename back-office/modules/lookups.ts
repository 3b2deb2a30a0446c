/*
 * Runs paid code lookups for stores and companies, and the points that pay for them. Both editions
 * share lookUp and differ only in the finder handed to it, as their machine records name things
 * differently. Each result is charged and logged. Stores can also order points, which are credited
 * once the payment is reported, not when the order is made.
 */
import type { Identity } from '../data/lookups'
import type { Call, Operations } from '../operation'
import type { Reply } from '../reply'
import type { LookupRequest } from '@/records/lookups'
import dayjs from 'dayjs'
import { now } from '@/utils/common/times'
import { models } from '../data/catalogue'
import { logEntry, lookupPrices, rechargePackages, resultFor } from '../data/lookups'
import { ok, paged, refuse } from '../reply'

/** The machine that bears a code, whatever has become of it. */
type Find<E extends Call['edition']> = (call: Call<E>, code: string) => Identity | undefined

/**
 * A machine without a brandName counts as not found, because the result needs a maker.
 */
const inStore: Find<'store'> = ({ own }, imeiNoFirst) => {
  const machine = own.machines.find({ imeiNoFirst })
  return machine?.brandName ? { ...machine, brand: machine.brandName, model: machine.productName } : undefined
}

/**
 * Company records keep colour and memory as pjtColor and pjtMemory, so these are renamed to what
 * lookUp reads.
 */
const inCompany: Find<'company'> = ({ own }, imeiNoFirst) => {
  const machine = own.machines.find({ imeiNoFirst })
  return machine?.brandName ? { ...machine, brand: machine.brandName, model: machine.productName, color: machine.pjtColor, memory: machine.pjtMemory } : undefined
}

/** Only what is found costs points, but there must be enough for all. */
const lookUp = <E extends Call['edition']>(find: Find<E>, ofWarranty: boolean) => (call: Call<E>): Reply => {
  const { brand, imeiList } = call.body as LookupRequest
  // The cast lets one function read the tables of either edition, where E leaves their type open.
  const { points, lookups } = call.own as Call['own']
  const prices = lookupPrices.find(row => row.brand === brand) ?? refuse('暂不支持该品牌')
  const [balance] = points.rows
  // Warranty lookups have a price of their own. A missing points row is refused too, as undefined
  // >= n is false.
  if (!(balance?.score >= (ofWarranty ? prices.baoxiuApi : prices.procureApi) * imeiList.length))
    refuse('积分不足，请充值')

  // All results are made before the first one is charged, so an error on the way costs no points.
  const results = imeiList.map((code) => {
    const machine = find(call, code)
    // The defaults fill what the record leaves undefined, and also keep the destructuring from
    // failing when there is no machine.
    const { categoryName = '', brand: maker = '', model = '', color = '', memory = '' } = machine ?? {}
    // Without a machine the last argument is undefined, which is how resultFor learns that nothing
    // was found.
    return resultFor(brand, code, ofWarranty, machine && { categoryName, brand: maker, model, color, memory })
  })
  for (const result of results) {
    // What a result costs is decided by resultFor, so the balance and the log rest on the same
    // result.
    balance.score -= result.expendScore
    lookups.insert(logEntry(result))
  }
  return ok(results)
}

/**
 * Entries older than a month stay stored but are not shown. Reversing puts the latest insertion
 * first.
 */
const log = ({ own, query }: Call) => (own as Call['own']).lookups.filter(({ imei, consumeTime }) => imei.includes(query.imei ?? '') && dayjs(consumeTime).isAfter(dayjs().subtract(1, 'month'))).reverse()

const balance = ({ own }: Call) => ok({ score: own.points.rows[0]?.score ?? 0 })

function match({ categoryName, brandName, productName }: Record<string, string>) {
  // All three names must be equal, and without a match they go back without ids.
  const model = models.find(({ zvCategoryName, zvBrandName, zvProductName }) =>
    zvCategoryName === categoryName && zvBrandName === brandName && zvProductName === productName)
  return ok(model
    ? { categoryId: model.zvCategoryId, categoryName: model.zvCategoryName, brandId: model.zvBrandId, brandName: model.zvBrandName, productId: model.zvProductId, productName: model.zvProductName }
    : { categoryName, brandName, productName })
}

export const store: Operations<'store'> = {
  'GET /erp/ldx/getScore': balance,
  'GET /erp/ldx/consumeConfig': () => ok(lookupPrices),
  'POST /erp/ldx/imei/list': lookUp(inStore, false),
  'POST /erp/ldx/imei/guarantee': lookUp(inStore, true),
  'GET /erp/ldx/product/match': ({ query }) => match(query),
  'GET /erp/ldx/listQueryLog': call => paged(log(call), call.query),

  'GET /erp/ldx/rechargeConfig': () => ok(rechargePackages),
  'POST /erp/ldx/scoreCreateOrder': ({ own, body }) => {
    // Amount and score must belong to the same package, or a page with outdated packages could
    // order a combination that is no longer sold.
    const { amount, totalScore } = rechargePackages.find(({ amount, totalScore }) => amount === body.amount && totalScore === body.score) ?? refuse('套餐已变更，请重新选择')
    return ok(own.pointsOrders.insert({ amount, score: totalScore }))
  },
  'GET /erp/ldx/listRechargeLog': ({ own, query }) => paged(own.pointsOrders.filter(({ payTime }) => !!payTime).reverse().map(({ xyOrderNum, amount, score, payTime }) =>
    ({ id: xyOrderNum, rechargeAmount: amount, rechargeScore: score, rechargeTime: payTime })), query),
  /** WeChat tells that a customer has paid, and may tell it more than once. */
  'POST /third/wechat/paid': ({ all, body }) => {
    // The order is looked up among all tenants, and the points go to the tenant that the order
    // names, not to one from the call.
    const order = all.pointsOrders.get(body.orderNo)
    // payTime marks an order as credited. An order of 100 points that is reported twice adds 100
    // once, and the second report still gets ok.
    if (!order.payTime) {
      order.payTime = now()
      // A tenant that has never had points gets a row with 0 first.
      const points = all.points.find(order.tenantId) ?? all.points.insert({ tenantId: order.tenantId, score: 0 })
      points.score += order.score
    }
    return ok()
  },
}

export const company: Operations<'company'> = {
  'GET /erp/score/selecyByTenantId': balance,
  'GET /erp/lumidex/getBrands': () => ok(lookupPrices),
  'POST /erp/lumidex/app/imei/list': lookUp(inCompany, false),
  'POST /erp/lumidex/app/imei/guarantee': lookUp(inCompany, true),
  'POST /erp/lumidex/productMatching': ({ body }) => match(body),
  'GET /erp/score/appGetScoreConsume': call => paged(log(call).map(({ imei, ...entry }) => ({ ...entry, parameter: imei })), call.query),
}
