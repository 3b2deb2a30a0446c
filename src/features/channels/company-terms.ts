import type { Rule } from '@/framework'
import type { BusinessType } from '@/records/channels'
import type { Id } from '@/records/reply'
import { useCompanyUserInfoStore } from '@/store/modules/user-info'
import { now } from '@/utils/common/times'

/** How a company buys or sells. */
export interface CompanyTerms {
  channelId: Id
  channelName: string
  /** "0" the money has changed hands, "1" it is owed, '' nobody has said yet. */
  settled: '' | '0' | '1'
  bankAccountId: Id
  /** Who bought or sold. */
  staffId: Id
  time: string
}

export interface TermsKind {
  businessType: BusinessType
  channel: string
  /** The question, and its two answers. */
  settling: readonly [label: string, settled: string, owed: string]
  account: string
  staff: string
  time: string
  /** What a channel without a preset leaves of the answer. */
  keepsSettled: boolean
}

export const purchaseTerms: TermsKind = {
  businessType: 1,
  channel: '供应商',
  settling: ['是否付款', '已付款', '未付款'],
  account: '付款账户',
  staff: '采购人',
  time: '采购时间',
  keepsSettled: true,
}

export const saleTerms: TermsKind = {
  businessType: 2,
  channel: '客户',
  settling: ['是否收款', '已收款', '未收款'],
  account: '收款账户',
  staff: '销售人',
  time: '销售时间',
  keepsSettled: false,
}

/** As a form opens: by the user, now. */
export const newTerms = (settled: CompanyTerms['settled']): CompanyTerms => ({
  channelId: '',
  channelName: '',
  settled,
  bankAccountId: '',
  staffId: useCompanyUserInfoStore().userInfo.userId ?? '',
  time: now(),
})

export const termRules = ({ channel, settling, account, staff, time }: TermsKind): Rule<CompanyTerms>[] => [
  [({ channelId }) => channelId, `请选择${channel}`, 'channelId'],
  [({ settled }) => settled, `请选择${settling[0].slice(2)}状态`, 'settled'],
  [({ settled, bankAccountId }) => settled === '1' || bankAccountId, `请选择${account}`, 'bankAccountId'],
  [({ staffId }) => staffId, `请选择${staff}`, 'staffId'],
  [({ time }) => time, `请选择${time}`, 'time'],
]
