import type { Amount } from '@/records/money'
import { unilConverter } from '@/utils/common/amounts'
import { hasSensitivityData } from '@/utils/common/hasSensitivityData'

/** A cost on a stock list, masked for who may not see it. One that isn't known is no 0. */
export const costText = (amount: Amount | null | undefined) =>
  hasSensitivityData(['totalCost']) ? `￥${(amount ?? '') === '' ? '--' : unilConverter(amount)}` : '****'
