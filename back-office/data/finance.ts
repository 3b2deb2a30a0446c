/*
 * Gives each of four companies the same three accounts, built once and offered as a table and
 * through accountsOf.
 */
import type { CompanyTables } from '../table'
import type { BankAccount } from '@/records/finance'
import type { Id } from '@/records/reply'
import { table } from '../table'

declare module '../table' {
  interface CompanyTables {
    /** What companies pay from and are paid into. */
    bankAccounts: Table<BankAccount & { tenantId: Id }>
  }
}

/**
 * Ids run on across companies: company 1 has 1 to 3, company 2 has 4 to 6.
 */
const bankAccounts = [1, 2, 3, 4]
  .flatMap(tenantId => ['招商银行对公户', '微信收款', '支付宝'].map(bankAccountName => ({ tenantId, bankAccountName })))
  .map((account, at) => ({ bankAccountId: at + 1, ...account }))

/**
 * Compares strictly, so '1' as a string finds nothing.
 */
export const accountsOf = (tenantId: Id) => bankAccounts.filter(account => account.tenantId === tenantId)

export function company(): Partial<CompanyTables> {
  return { bankAccounts: table('bankAccountId', bankAccounts) }
}
