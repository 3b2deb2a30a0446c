import type { Booking } from './booking'
import type { BookedParcel } from '@/records/shipping'
import { emit } from '@/framework'
import { RequestFailure } from '@/service/failure'
import { useCompanyUserInfoStore } from '@/store/modules/user-info'
import { orderStatusEnum } from '@/utils/common/machine-status'
import { now } from '@/utils/common/times'
import { parcelOf } from './booking'
import { createParvekOrder, sellOnlyOutBound } from './requests'

/** A courier comes for the parcel, or there is a reason why not. */
export interface Outcome {
  parcel?: BookedParcel
  refusal?: string
}

/** Calls couriers. Without an answer one may come all the same: the same booking, sent again, calls no second one. */
export function useCourier() {
  let unanswered = { parcel: '', customOrderNo: '' }

  return async (booking: Booking): Promise<Outcome> => {
    const parcel = parcelOf(booking)
    // "一小时内" moves on, and is the same choice.
    const { date: { date }, label } = booking.pickup!
    const content = JSON.stringify({ ...parcel, sendStartTime: `${date} ${label}` })
    if (content !== unanswered.parcel)
      unanswered = { parcel: content, customOrderNo: crypto.randomUUID().replaceAll('-', '').slice(0, 20) }
    const order = { ...parcel, customOrderNo: unanswered.customOrderNo, nowDate: now() }
    try {
      const { data } = await ('orderList' in order
        ? sellOnlyOutBound({ ...order, sellBy: useCompanyUserInfoStore().userInfo.userId })
        : createParvekOrder(order))
      if ('orderList' in order) {
        const { code: status, label: statusName } = orderStatusEnum.SELLE_OUT_ONLY
        order.orderList.forEach(({ orderId }) => emit('machineChanged', { orderId, status, statusName, publishPlatforms: [] }))
      }
      unanswered.parcel = ''
      return { parcel: data ?? { mailNumber: '' } }
    }
    catch (error) {
      if (!(error instanceof RequestFailure && error.refused))
        throw error
      unanswered.parcel = ''
      return { refusal: error.message }
    }
  }
}
