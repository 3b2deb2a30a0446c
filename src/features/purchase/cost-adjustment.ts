/*
 * Describes, per adjustment reason, which amount is asked of a machine and whether its difference
 * can be settled through an account, then cleans and checks what is typed. An entry of
 * adjustedAmounts goes both to limitedAmount while typing and to adjustmentRules. The field names
 * built from orderId tie a failed rule to its line.
 */
import type { Rule } from '@/framework'
import type { CostAdjustmentLine } from '@/records/company-sales'
import type { AdjustReason } from '@/utils/common/adjust-reasons'
import { toast } from '@/framework'
import { trimAmountInput, trimSignedAmountInput, yuanToFen } from '@/utils/common/amounts'

interface Adjusted {
  label: string
  /** May be below zero. */
  signed?: boolean
  settling?: {
    label: string
    status: 'paymentStatus' | 'receiveStatus'
    choices: readonly (readonly [value: string, text: string])[]
    /** Of the choices, the one that wants an account. */
    settled: string
    account: 'payBankAccountId' | 'receiveBankAccountId'
    accountLabel: string
    unchosen: string
  }
}

/** What each reason asks of a machine. */
export const adjustedAmounts: Record<AdjustReason['code'], Adjusted> = {
  110: {
    label: '采购金额',
    settling: {
      label: '差额是否付款',
      status: 'paymentStatus',
      choices: [['1', '未付款'], ['0', '已付款']],
      settled: '0',
      account: 'payBankAccountId',
      accountLabel: '付款账号',
      unchosen: '请选择付款账户',
    },
  },
  120: { label: '维修工费' },
  140: { label: '其他成本', signed: true },
  150: {
    label: '销售金额',
    settling: {
      label: '差额是否收款',
      status: 'receiveStatus',
      choices: [['3', '未收款'], ['2', '已收款']],
      settled: '2',
      account: 'receiveBankAccountId',
      accountLabel: '收款账号',
      unchosen: '请选择收款账号',
    },
  },
  170: { label: '其他收入', signed: true },
}

const most = 999999

/** Cleans an amount while it is typed. */
export function limitedAmount(text: string, { signed }: Adjusted) {
  const amount = signed ? trimSignedAmountInput(text) : trimAmountInput(text)
  // Text that is no number yet, such as a lone minus, passes so that typing can go on.
  if (Math.abs(Number(amount)) <= most || Number.isNaN(Number(amount)))
    return amount
  // The limit keeps the sign: -1000000 becomes -999999.
  const limit = Number(amount) < 0 ? -most : most
  toast(`最大输入${limit}`)
  return String(limit)
}

/**
 * Two lines with the same orderId would share a field name.
 */
export const amountField = ({ orderId }: CostAdjustmentLine) => `amount-${orderId}`
export const accountField = ({ orderId }: CostAdjustmentLine) => `account-${orderId}`

/**
 * A zero counts as typed; an empty text or a lone minus doesn't.
 */
const isTyped = ({ adjustedAmount }: CostAdjustmentLine) => /\d/.test(adjustedAmount)
export const isChanged = ({ adjustedAmount, amount }: CostAdjustmentLine) => yuanToFen(adjustedAmount) !== yuanToFen(amount)

/**
 * Missing amounts and accounts of all lines come before unchanged amounts. An account is wanted
 * only in the settled state: under 110, status '0' without payBankAccountId fails, while '1'
 * passes.
 */
export const adjustmentRules = (lines: readonly CostAdjustmentLine[], { settling }: Adjusted): Rule<void>[] => [
  [() => lines.length, '请添加机器后操作'],
  ...lines.flatMap((line): Rule<void>[] => [
    [() => isTyped(line), '请填写调整后金额', amountField(line)],
    [() => !settling || line[settling.status] !== settling.settled || line[settling.account], settling?.unchosen ?? '', accountField(line)],
  ]),
  ...lines.map((line): Rule<void> => [() => isChanged(line), '调整后金额不能与调整前金额相同，请修改后继续', amountField(line)]),
]
