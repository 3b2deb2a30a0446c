import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import { reactive } from 'vue'
import { passes } from '@/framework'

/** What a member pays for cards. */
export const usePayment = () => reactive({ money: '' as Amount, staffId: '' as Id, remark: '' })

export type Payment = ReturnType<typeof usePayment>

/** An amount that can't be is told, and emptied. */
export function isPayable(payment: Payment, message: string) {
  const payable = passes([[({ money }) => Number(money) >= 0, message, 'money']], payment)
  if (!payable)
    payment.money = ''
  return payable
}
