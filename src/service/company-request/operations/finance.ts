/*
 * Asks the back office for all the company's bank accounts in one list.
 */
import type { BankAccount } from '@/records/finance'
import { companyRequest } from '../client'

export const financeOperations = {
  getAllBankAccountList: () =>
    companyRequest.list<BankAccount>('/finance/financeBackAccount/getAllBankAccountList'),
}
