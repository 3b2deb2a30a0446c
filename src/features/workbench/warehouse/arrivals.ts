import type { Id } from '@/records/reply'
import type { ArrivalRow } from '@/records/workbench'
import { sameId } from '@/utils/common/ids'

/** Why machines arrive. */
const arrivalTypes: Record<string, string> = {
  5: '首次采购',
  6: '采购拒退',
  7: '采购换货',
  8: '销售退货',
  9: '销售换货',
  10: '维修原返',
  11: '送修入库',
}

export const arrivalTypeName = (type: Id) => arrivalTypes[type] ?? '其他'

/** The phone can't book it in. */
export const needsComputer = (type: Id) => sameId(type, 7)

/** Single machines are booked in only where it is known why they come. */
export const isKnownArrival = (type: Id) => type in arrivalTypes && !needsComputer(type)

/** A first purchase goes by the purchase's own number. */
export const arrivalId = ({ arrivalType, sourceOrderId, orderId }: ArrivalRow) => sameId(arrivalType, 5) ? sourceOrderId : orderId
