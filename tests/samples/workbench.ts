/*
 * Lists two screens for arriving goods; the second opens the parent purchase of the last row in
 * the company's purchases.
 */
import type { Sample } from '.'
import { company } from '#back-office/data/company-stock'

const { purchases } = company()

export default [
  { route: '/pages-company/library-work/index', as: 'company' },
  { route: '/pages-company/library-work/match-derails', as: 'company', query: { oid: purchases!.rows.at(-1)!.purchaseParentId, arrivalType: 12, editFinish: '' } },
] satisfies Sample[]
