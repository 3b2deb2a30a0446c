/*
 * Answers the stock screens: lists with their statistics, the choices for filters, lookups by IMEI
 * or id, and edits of a machine's model and properties. The stock lists take what `stockOf` gives
 * for the clerk, turn each machine into a row with `rowOf`, and filter only then, so the amount
 * ranges work on the amounts as this user sees them. List and statistics share `listed`, which
 * keeps their results in step for the same query. Deleted machines come from a table of their own
 * and are checked against the view scope here. The edit looks the machine up, checks the update
 * scope and then writes to the record itself.
 */
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { Amount } from '@/records/money'
import type { StockFilter, StockListQuery } from '@/records/stock'
import { sameId } from '@/utils/common/ids'
import { mask, total } from '../amounts'
import { machineOf, modelTree, reaches, refuseTakenImei, rowOf, stockOf } from '../machines'
import { among, groups, is, newestBy, onDays } from '../matching'
import { given, ok, paged, refuse } from '../reply'
import { named } from './catalogue'

/** An amount that is empty, or that the user may not see, is in no range. */
const between = (from: string | undefined, to: string | undefined, amount: Amount) =>
  (from === undefined && to === undefined) || (amount !== '' && Number(amount) >= Number(from ?? 0) && Number(amount) <= Number(to ?? Infinity))

/**
 * A row has to meet all criteria at once. `zvtShare` runs the other way round from the flag it
 * tests: 0 asks for rows with `isAddZvt` set, 1 for those without.
 */
const fits = (query: Partial<StockFilter>) => (row: ReturnType<typeof rowOf>) =>
  is(query.machineType, row.machineType)
  && is(query.shopId, row.shopId)
  && is(query.paymentStatus, row.paymentStatus)
  && is(query.storeMallFlag, row.storeMallFlag)
  && is(query.zvtShare, row.isAddZvt ? 0 : 1)
  && is(query.ownerId, row.ownerId)
  && among(query.productNames, row.productName)
  && among(query.channelIdList, row.channelId)
  && among(query.colorList, row.color)
  && among(query.memoryList, row.memory)
  && among(query.finenessList, row.fineness)
  && onDays(query.purchaseTimeBegin, query.purchaseTimeEnd, row.purchaseTime)
  && between(query.purchaseAmountBegin, query.purchaseAmountEnd, row.purchaseAmount)
  && between(query.wholesaleAmountBegin, query.wholesaleAmountEnd, row.wholesaleAmount)
  && between(query.retailAmountBegin, query.retailAmountEnd, row.retailAmount)

/** The newest first, unless the query wants the oldest. */
function listed(call: Clerk, query: Partial<StockListQuery>) {
  // The comparison below is written oldest first and then multiplied, so -1 turns both of its
  // parts round. With equal purchase times, machines 7 and 9 compare as -2, which becomes 2 and
  // puts 9 first. The id as second key keeps the order fixed from one page to the next.
  const direction = query.isAsc === 'asc' ? 1 : -1
  return stockOf(call)
    .map(machine => rowOf(call, machine))
    .filter(fits(given(query)))
    .sort((one, other) => direction * (one.purchaseTime.localeCompare(other.purchaseTime) || Number(one.machineId) - Number(other.machineId)))
}

/**
 * These are written as a set when the model changes, so one that the request leaves out becomes
 * undefined instead of keeping a value of the former model.
 */
const modelFields = ['categoryId', 'categoryName', 'brandId', 'brandName', 'productId', 'productName']
/**
 * These are written one by one, and only if the request contains them.
 */
const propertyFields = ['memory', 'color', 'buyChannel', 'guarantee', 'batteryHealth', 'systemVersion', 'fineness', 'machinePropertyList']

export const store: Operations<'store'> = {
  'GET /erp/machine/getMachineDelList': (call) => {
    // `stockOf` isn't used for deleted machines, so the user's view scope has to be applied here.
    const deleted = call.own.deletedMachines
      .filter(machine => reaches(call.user, 'viewScope', machine) && is(given(call.query).shopId, machine.shopId))
      .toSorted(newestBy('delTime'))
    return paged(deleted.map(machine => rowOf(call, machine)), call.query)
  },
  'POST /erp/stock/selectMachineDetail': call => paged(listed(call, call.body), call.body),
  'POST /erp/stock/selectMachineDetailStatistics': (call) => {
    // Takes all rows that fit, not one page of them, so `inventoryNum` is the size of the whole
    // result.
    const rows = listed(call, call.body)
    return ok({ inventoryNum: rows.length, totalCost: total(rows.map(({ totalCost }) => totalCost)) })
  },

  'GET /erp/stock/getBandProductByParam': (call) => {
    const { shopId, machineType, productName } = given(call.query)
    return ok(modelTree(stockOf(call)
      .filter(machine => is(shopId, machine.shopId) && is(machineType, machine.machineType) && named(machine.productName, productName))))
  },
  'GET /erp/stock/getProductByParam': call => ok(groups(
    stockOf(call).filter(({ productName }) => named(productName, call.query.productName)),
    row => row.productName,
    ([{ productId }], productName) => ({ productId, productName }),
  )),
  'GET /erp/stock/getColorAndMemoryList': (call) => {
    const rows = stockOf(call).filter(({ productId }) => sameId(productId, call.query.productId))
    // Empty values are dropped and repeated ones appear once, in the order of first sight: 128G,
    // empty, 256G, 128G gives 128G, 256G.
    const options = (field: 'memory' | 'color') => [...new Set(rows.map(row => row[field]).filter(Boolean))]
    return ok({ memory: options('memory'), color: options('color') })
  },

  'GET /erp/stock/getMachineDetailByImei': (call) => {
    const { imei } = call.query
    // Every string includes the empty one, so without this check an empty IMEI would return the
    // whole stock.
    return ok(imei ? listed(call, {}).filter(({ imeiNoFirst }) => imeiNoFirst.includes(imei)) : [])
  },
  'GET /erp/stock/getMachineById/:machineId': call => ok(rowOf(call, machineOf(call, call.params.machineId))),
  'GET /erp/stock/getMachineById/v2/:machineId': (call) => {
    const row = rowOf(call, machineOf(call, call.params.machineId))
    // The screen learns from a flag per amount whether it may show it: a masked `purchaseAmount`
    // gives `purchaseAmountAuth: false`, any other value gives true.
    const rights = (['purchaseAmount', 'otherCostsAmount', 'wholesaleAmount', 'retailAmount'] as const).map(field => [`${field}Auth`, row[field] !== mask])
    return ok({ ...row, ...Object.fromEntries(rights) })
  },

  'GET /erp/machine/getToBeInventoryNum': ({ own, query }) =>
    ok(own.machines.filter({ machineStatus: 1, source: Number(query.source) }).length),
  'GET /erp/check/checkReceipt': ({ user }) => sameId(user.tenantId, -1001) ? refuse('请登录后继续') : ok(),
  'GET /erp/check/checkImei': (call) => {
    refuseTakenImei(call, call.query.imei, call.query.machineId)
    return ok()
  },
  'PUT /erp/machine/updateBaseProperty': (call) => {
    const { body } = call
    const machine = machineOf(call, body.machineId)
    // Being able to look a machine up isn't enough to change it. `refuse` doesn't return, so
    // nothing below runs without the right.
    if (!reaches(call.user, 'updateScope', machine))
      refuse('暂无权限修改该机器')
    // A model typed by hand has no brand, whatever the machine was before.
    const fields = body.productName ? modelFields : propertyFields.filter(field => field in body)
    // A request changes either the model or the properties: with a `productName` the property
    // fields are not read. Without one, a body of `machineId` and `color` changes the colour
    // alone.
    Object.assign(machine, Object.fromEntries(fields.map(field => [field, body[field]])))
    // Independent of the choice above, and stored as a number even if it was sent as text.
    if (body.machineType)
      machine.machineType = Number(body.machineType)
    return ok()
  },
}
