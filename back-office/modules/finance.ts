/*
 * Answers with every bank account row of the company's own tables.
 */
import type { Operations } from '../operation'
import { ok } from '../reply'

export const company: Operations<'company'> = {
  'GET /finance/financeBackAccount/getAllBankAccountList': ({ own }) => ok(own.bankAccounts.rows),
}
