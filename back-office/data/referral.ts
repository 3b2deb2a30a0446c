/*
 * Supplies a store with sample dealers invited by tenant 1 and the commissions that two of them
 * brought. All times are counted back from the moment store is called.
 */
import type { StoreTables } from '../table'
import type { Commission, Invitation } from '@/records/referral'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { table } from '../table'

declare module '../table' {
  interface StoreTables {
    /** Dealers who have registered with a tenant's code, and what they have paid for. */
    invitations: Table<Invitation & { id: Id, tenantId: Id }>
    commissions: Table<Commission & { id: Id, tenantId: Id }>
  }
}

/**
 * The digits in the pattern are no format tokens, so the time of day is 10:20:30 whatever the
 * clock says.
 */
const before = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD 10:20:30')

const invited = [
  { userName: '罗湖通讯', phonenumber: '13600136001' },
  { userName: '老周手机维修', phonenumber: '13600136002' },
  { userName: '南山数码城', phonenumber: '' },
]

/**
 * Commissions copy the dealer's name and number rather than refer to an invitation, so the order
 * of invited decides who has paid.
 */
export const store = (): Partial<StoreTables> => ({
  invitations: table('id', invited.map((dealer, at) => ({ ...dealer, id: at + 1, tenantId: 1, createTime: before(at * 4) }))),
  commissions: table('id', [
    { ...invited[0]!, id: 1, tenantId: 1, createTime: before(1), equityName: '年度会员', paymentAmount: 1980 },
    { ...invited[1]!, id: 2, tenantId: 1, createTime: before(5), equityName: '月度会员', paymentAmount: 199 },
  ]),
})
