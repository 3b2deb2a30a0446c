/*
 * Gathers the checks of the inbound form into one ordered list. With co-selling on, the retail and
 * the wholesale price are both required, and each is asked for ahead of the amount checks on the
 * same field; otherwise these two rules let an empty price pass.
 */
import type { InboundForm } from '@/features/inbound/form'
import type { Rule } from '@/framework'
import { marketplaceRules, propertyRules, purchaseAmountRules, shopRule, wholeAmountRules } from '@/features/inbound/rules'

export const rules: Rule<InboundForm>[] = [
  ...propertyRules('电池健康不能大于100'),
  shopRule,
  ...purchaseAmountRules,
  ...wholeAmountRules('otherCostsAmount', '其他成本'),
  [({ publishing, retailAmount }) => !publishing.coSelling || retailAmount, '同售Zelvo，零售价必填', 'retailAmount'],
  ...wholeAmountRules('retailAmount', '零售金额'),
  [({ publishing, wholesaleAmount }) => !publishing.coSelling || wholesaleAmount, '同售Zelvo，同行价必填', 'wholesaleAmount'],
  ...wholeAmountRules('wholesaleAmount', '同行金额'),
  ...marketplaceRules,
]
