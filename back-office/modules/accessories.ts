/*
 * Answers a store's questions about its accessories: categories, lists, stock figures, details and
 * labels for printing. Rows are picked by `found` according to the query, cut down by `bookedIn`
 * where only goods that have had stock are wanted, and then given their figures by accessoryOf.
 * Category lists take the opposite way: `used` keeps those categories under which the rows already
 * picked are filed.
 */
import type { AccessoryRecord } from '../data/accessories'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { AccessoryLabels } from '@/records/printing'
import type { Id } from '@/records/reply'
import { holdsId } from '@/utils/common/ids'
import { accessoryOf, piecesOf } from '../accessories'
import { mask, sum, total } from '../amounts'
import { fill } from '../labels/fields'
import { is } from '../matching'
import { given, ok, paged } from '../reply'
import { defaultTemplate } from './printing'

/**
 * Both levels come out mixed, for the callers to separate. toSorted copies, so the order within
 * the table stays untouched.
 */
const ordered = ({ own }: Clerk) => own.accessoryCategories.rows.toSorted((one, other) => one.sort - other.sort)

/**
 * A category without a parent is of the first level. The count of its subcategories is added to a
 * copy and not to the stored row.
 */
const firstsOf = (call: Clerk) => ordered(call).filter(({ oneCategoryId }) => !oneCategoryId).map(first => ({ ...first, twoCount: call.own.accessoryCategories.filter({ oneCategoryId: first.id }).length }))

const secondsOf = (call: Clerk, first: Id) => ordered(call).filter(({ oneCategoryId }) => is(first, oneCategoryId))

/** `accessoryNoOrName` finds parts of the name and the end of the number. */
function found(call: Clerk, query: Record<string, string>) {
  const { oneCategoryId, twoCategoryId, accessoryNoOrName: text = '', repair } = given(query)
  // An empty text matches every row, through the name as well as the number. With '12', number
  // PJ12 is found but PJ123 is not, unless its name contains 12. Reversing puts the rows added
  // last on top.
  return call.own.accessories
    .filter(row => is(oneCategoryId, row.oneCategoryId) && is(twoCategoryId, row.twoCategoryId) && is(repair, row.repair)
      && (row.accessoryName.toLowerCase().includes(text.toLowerCase()) || row.accessoryNo.endsWith(text)))
    .reverse()
}

/** What has been booked in, even if nothing is left of it. */
const bookedIn = (call: Clerk, query: Record<string, string> = {}) =>
  found(call, query).filter(({ id }) => piecesOf(call, id, query.shopId).length)

/** Only the categories in which the user finds something. */
const used = <Category extends { id: Id }>(categories: Category[], accessories: AccessoryRecord[]) =>
  categories.filter(({ id }) => accessories.some(row => holdsId([row.oneCategoryId, row.twoCategoryId ?? ''], id)))

/**
 * The caller decides which accessories count, but the shop comes from the query, so both
 * statistics routes heed a shopId.
 */
function statistics(call: Clerk, accessories: AccessoryRecord[]) {
  const rows = accessories.map(row => accessoryOf(call, row, call.query.shopId))
  // Costs go through `total` and not `sum`, because accessoryOf may give the mask in place of a
  // cost.
  return { inStockNum: sum(rows.map(({ invNum }) => invNum)), inStockCost: total(rows.map(({ totalCost }) => totalCost)) }
}

/** Without a page, all of them. */
function listed(call: Clerk, accessories: AccessoryRecord[]) {
  const rows = accessories.map(row => accessoryOf(call, row, call.query.shopId))
  // Asked without a page, 37 rows make one page of 37. With no rows the size is 1, so that it
  // doesn't become 0.
  return paged(rows, call.query.pageNum ? call.query : { pageSize: rows.length || 1 })
}

/**
 * The Inventory routes call bookedIn without the query, so their categories stay the same
 * whichever shop or filter is chosen. The ForSelect routes pass it on, and their categories shrink
 * along with the list.
 */
export const store: Operations<'store'> = {
  'GET /erp/accessory/getOneCategory': call => ok(firstsOf(call)),
  'GET /erp/accessory/getTwoCategory/:id': call => ok(secondsOf(call, call.params.id)),
  'GET /erp/accessory/getAccessoryList': call => listed(call, call.query.useFlag === '1' ? bookedIn(call, call.query) : found(call, call.query)),
  'GET /erp/accessory/checkAccessoryExist': ({ own, query }) => {
    // Collects the ids that the store doesn't have: if 8 was deleted, '3,8,9' gives a failedList
    // of ['8'] and a successFlag of false.
    const failedList = query.idList.split(',').filter(id => !own.accessories.some(id))
    return ok({ successFlag: !failedList.length, failedList })
  },

  'GET /erp/accessory/getAccessoryListStatistics': call => ok(statistics(call, call.own.accessories.rows)),
  'GET /erp/accessory/getOneCategoryInventory': call => ok(used(firstsOf(call), bookedIn(call))),
  'GET /erp/accessory/getTwoCategoryInventory/:id': call => ok(used(secondsOf(call, call.params.id), bookedIn(call))),
  'GET /erp/accessory/getAccessoryDetail/:id': (call) => {
    const accessory = accessoryOf(call, call.own.accessories.get(call.params.id))
    // Pieces hold their real cost. Where accessoryOf has masked the total, the cost in each shop
    // must be masked as well, or the hidden total could be added up from the parts.
    const accessoryDetailList = piecesOf(call, accessory.id)
      .map(({ shopId, residueNum, totalCost }) => ({ shopId, residueNum, totalCost: accessory.totalCost === mask ? mask : totalCost }))
    return ok({ ...accessory, accessoryDetailList })
  },

  'GET /erp/accessory/getAccessoryListStatisticsForSelect': call => ok(statistics(call, bookedIn(call, call.query))),
  'GET /erp/accessory/getOneCategoryForSelect': call => ok(used(firstsOf(call), bookedIn(call, call.query))),
  'GET /erp/accessory/getTwoCategoryForSelect': call => ok(used(secondsOf(call, call.query.oneCategoryId), bookedIn(call, call.query))),
  'GET /erp/accessory/getAccessoryListForSelect': call => listed(call, bookedIn(call, call.query)),

  'POST /erp/print/accessoryPrinter': (call) => {
    const template = defaultTemplate(call, 2)
    // One filled label for each copy, in the order of the request: two of one accessory and one of
    // another make three entries.
    return ok((call.body.accessoryVOS as AccessoryLabels[]).flatMap(({ accessoryManagementId, printNum }) =>
      Array.from({ length: printNum }, () => fill(template.data, call.own.accessories.get(accessoryManagementId)))))
  },
}
