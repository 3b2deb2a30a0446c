/*
 * Runs the accessory side of a stocktaking batch: its tabs and categories, search and scan,
 * entering counts, and marking accessories that the stock doesn't know. Each line keeps the number
 * in stock, the number counted and a `detailStatus`; whether the count is right, short or over is
 * worked out from the two numbers on reading and never stored. Counting, scanning and marking
 * first pass through `runningBatch`. A scan returns the `detailId` with which the count is then
 * submitted.
 */
import type { AccessoryLine } from '../data/stocktaking'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { Id } from '@/records/reply'
import { holdsId } from '@/utils/common/ids'
import { is } from '../matching'
import { given, ok, paged, refuse } from '../reply'
import { changeRemark, countsOf, runningBatch } from '../stocktaking'

const linesOf = ({ own }: Clerk, stocktakingId: Id) => own.stocktakingAccessories.filter({ stocktakingId })

/** 0 as many as in stock, 1 fewer, 2 more. */
function differenceOf({ inventoryNumber, stocktakingNumber }: AccessoryLine) {
  // A count that was never entered or was taken back is '', which becomes 0 here, so the result
  // says something about the count only where `detailStatus` is '1'.
  const more = Number(stocktakingNumber) - inventoryNumber
  // `resultOf` uses this number as an index, so values and order must stay. With 5 in stock, a
  // count of 5 gives 0 and '3', 4 gives 1 and '4', 7 gives 2 and '5'.
  return more < 0 ? 1 : more > 0 ? 2 : 0
}

/** As `statusHandleFlag` wants it. */
export const resultOf = (line: AccessoryLine) => line.detailStatus === '1' ? (['3', '4', '5'] as const)[differenceOf(line)] : line.detailStatus

/** Those of a tab. */
function listed(call: Clerk) {
  const { stocktakingId, detailStatus, detailChildStatus, statusHandleFlag, oneCategoryId } = given(call.query)
  // The criteria add up, so a tab, its child tab and a category can be combined.
  return linesOf(call, stocktakingId!).filter(line => is(detailStatus, line.detailStatus)
    && is(detailChildStatus, differenceOf(line))
    && is(statusHandleFlag, resultOf(line))
    && is(oneCategoryId, line.oneCategoryId))
}

/** Taken back, the count leaves an accessory that nobody has counted. What isn't in stock stays under its mark. */
function count(call: Clerk) {
  const { stocktakingId, detailId, stocktakingNumber } = call.body
  runningBatch(call, stocktakingId)
  // Looked up by line and batch together, so that a line of another batch can't be changed under
  // the id of a running one.
  const line = call.own.stocktakingAccessories.get({ id: detailId, stocktakingId })
  // 0 is a real count, of an accessory that is gone, so a plain test for falsy values would take
  // it for a withdrawal.
  const isNone = stocktakingNumber === '' || stocktakingNumber == null
  // One to six digits, so 0 to 999999; signs, fractions and spaces are refused.
  if (!isNone && !/^\d{1,6}$/.test(String(stocktakingNumber)))
    refuse('请输入正确的盘点数量')
  // `isExtra` is tested first: such a line stays '2' whether its number is entered or taken back.
  Object.assign(line, {
    stocktakingNumber: isNone ? '' : Number(stocktakingNumber),
    stocktakingBy: isNone ? '' : call.user.userName,
    detailStatus: line.isExtra ? '2' : isNone ? '0' : '1',
  })
  return ok()
}

/**
 * Lines marked without a code are stored with '', so an empty code must not be searched for, or it
 * would find one of them.
 */
const withCode = (call: Clerk, stocktakingId: Id, code: string) =>
  code ? linesOf(call, stocktakingId).find(({ accessoryNo }) => accessoryNo === code) : undefined

export const store: Operations<'store'> = {
  'GET /erp/erpStocktakingDetailAccessory/selectStatusStatics': call =>
    ok(countsOf(call, call.query.stocktakingId, linesOf(call, call.query.stocktakingId))),
  'GET /erp/erpStocktakingDetailAccessory/selectAccessoryOneCategory': (call) => {
    // Only categories that occur among the listed lines are offered.
    const ids = listed(call).map(({ oneCategoryId }) => oneCategoryId!)
    return ok(call.own.accessoryCategories.filter(({ id }) => holdsId(ids, id))
      .sort((one, other) => one.sort - other.sort)
      .map(({ id, categoryName }) => ({ oneCategoryId: id, oneCategoryName: categoryName })))
  },
  'GET /erp/erpStocktakingDetailAccessory/selectAccessoryListByStatus': call => paged(listed(call), call.query),
  'POST /erp/erpStocktakingDetailAccessory/updateStocktakingById': count,
  'POST /erp/erpStocktakingDetailAccessory/submitAccessoryStocktaking': count,
  'POST /erp/erpStocktakingDetailAccessory/updateRemark': call => changeRemark(call, call.own.stocktakingAccessories),

  'GET /erp/erpStocktakingDetailAccessory/selectAccessoryResultBySearch': (call) => {
    const { stocktakingId, accessoriesNo: text = '' } = call.query
    // The line break keeps a search from matching across the end of the name and the start of the
    // code. An empty text matches all lines.
    return ok(linesOf(call, stocktakingId).filter(({ accessoryName, accessoryNo }) => `${accessoryName}\n${accessoryNo}`.toLowerCase().includes(text.toLowerCase())))
  },
  'GET /erp/erpStocktakingDetailAccessory/selectAccessoryResultByScan': (call) => {
    const { stocktakingId, accessoriesNo } = call.query
    runningBatch(call, stocktakingId)
    const line = withCode(call, stocktakingId, accessoriesNo)
    // 0 means that the batch has a line with this code, 1 that it has none.
    return ok(line ? { ...line, accessoryStatus: 0, detailId: line.id } : { accessoryStatus: 1 })
  },
  'GET /erp/erpStocktakingDetailAccessory/getScanCount': (call) => {
    const { stocktakingId } = call.query
    const counts = countsOf(call, stocktakingId, linesOf(call, stocktakingId))
    // The names don't line up: `notInStockCount` carries `notStocktakingNum`, while
    // `notInStockNum` goes out as `notInStockInventoryCount`.
    return ok({ notInStockCount: counts.notStocktakingNum, inStockCount: counts.stocktakingNum, notInStockInventoryCount: counts.notInStockNum })
  },
  'POST /erp/erpStocktakingDetailAccessory/markNotInStock': (call) => {
    const { stocktakingId, accessoryName, accessoryNo = '', accessoryNum } = call.body
    runningBatch(call, stocktakingId)
    if (!accessoryName || !/^\d{1,6}$/.test(String(accessoryNum)))
      refuse('请填写名称和数量')
    const line = withCode(call, stocktakingId, accessoryNo)
    // Only a line from the batch's own range stands in the way; one that was marked earlier under
    // the same code doesn't.
    if (line && !line.isExtra)
      refuse('该配件在盘点范围内，请直接盘点')
    // With nothing in stock, the number found is kept as the count. Status '2' and `isExtra` go
    // together, since `count` relies on the flag to keep the status.
    call.own.stocktakingAccessories.insert({
      stocktakingId,
      accessoryName,
      accessoryNo,
      inventoryNumber: 0,
      stocktakingNumber: Number(accessoryNum),
      detailStatus: '2',
      stocktakingBy: call.user.userName,
      remark: '',
      isExtra: true,
    })
    return ok()
  },
}
