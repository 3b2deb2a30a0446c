import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import { reactive } from 'vue'
import { useOptions } from '@/composables/useOptions'
import { holdBack, passes } from '@/framework'
import { StoreApi } from '@/service/store-request'
import { useStoreUserInfoStore } from '@/store/modules/user-info'
import { sameId } from '@/utils/common/ids'

/** What a member pays for cards, and to whom: the signed-in user, if they are on the staff. Where nobody pays, it asks for no staff. */
export function usePayment(pays = true) {
  const { userInfo } = useStoreUserInfoStore()
  const { options: staff, loading: asksStaff, failed: lacksStaff, load } = useOptions(StoreApi.getUsersByStatus)
  let asked = Promise.resolve()

  const payment = reactive({
    money: '' as Amount,
    staffId: '' as Id,
    remark: '',
    staff,
    asksStaff,
    lacksStaff,
    loadStaff(): Promise<void> {
      asked = load().then(() => {
        payment.staffId ||= staff.value.find(({ userId }) => sameId(userId, userInfo.userId))?.userId ?? ''
      })
      return asked
    },
    /**
     * For the booking, which may come before the staff is known. Where that got lost, it is asked for once more.
     * The user's back waits already: it would leave a form that is booked all the same.
     */
    async receiver(): Promise<Id> {
      if (!payment.staffId)
        await holdBack(() => asked.catch(payment.loadStaff).catch(() => {}))
      return payment.staffId
    },
  })
  if (pays)
    payment.loadStaff()
  return payment
}

export type Payment = ReturnType<typeof usePayment>

/** An amount that can't be is told, and emptied. */
export function isPayable(payment: Payment, message: string) {
  const payable = passes([[({ money }) => Number(money) >= 0, message, 'money']], payment)
  if (!payable)
    payment.money = ''
  return payable
}
