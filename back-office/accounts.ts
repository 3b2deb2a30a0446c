/*
 * Holds the sample sign-ins as plain data: one shared password constant and a list that ties each
 * account to its edition. The Chinese label tells which role the account shows and where its
 * rights are narrower.
 */
import type { Edition } from './operation'

export const samplePassword = '123456'

/** Who can sign in to the sample records at once. */
export const sampleAccounts: { edition: Edition, account: string, who: string }[] = [
  { edition: 'store', account: '13800138000', who: '门店管理员' },
  { edition: 'store', account: '13800138001', who: '店员（权限较少）' },
  { edition: 'store', account: '13800138002', who: '新开的门店（同售保证金待缴）' },
  { edition: 'company', account: 'demo', who: '企业用户（全部权限）' },
  { edition: 'company', account: 'demo2', who: '企业用户（权限较少，仅本人机器）' },
  { edition: 'company', account: 'demo3', who: '企业采购、维修（仅本人采购）' },
  { edition: 'company', account: 'demo4', who: '企业销售、质检（仅本人销售）' },
  { edition: 'company', account: 'demo5', who: '小企业（类型1，有Zelvo塘店铺，同售保证金待缴）' },
  { edition: 'company', account: 'demo6', who: '小企业（类型7，同售合同待签）' },
  { edition: 'company', account: 'demo7', who: '小企业（类型8）' },
]
