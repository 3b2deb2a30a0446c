import type { Rule } from '@/framework'
import type { Accessory, InboundAccessory } from '@/records/accessories'
import { fenToYuan, sentAmount, typedAmount, yuanToFen } from '@/utils/common/amounts'
import { amountOrZeroPattern, positiveIntegerPattern } from '@/utils/common/patterns'

/** The lines and the names above their columns. */
export const columns = 'grid grid-cols-[1fr_--spacing(120)_--spacing(84)_--spacing(124)] items-center gap-10 px-24'

/** A cost that the user may not see is to be typed. */
export const inboundLine = ({ id, accessoryName, accessoryNo, purchaseAmount }: Pick<Accessory, 'id' | 'accessoryName' | 'accessoryNo' | 'purchaseAmount'>, num: number | '' = 1): InboundAccessory =>
  ({ id, accessoryName: accessoryName ?? '', accessoryNo: accessoryNo ?? '', purchaseAmount: typedAmount(sentAmount(purchaseAmount)), num: String(num) })

/** Zero while something can't be read. */
const fenOf = ({ purchaseAmount, num }: InboundAccessory) => Math.round(yuanToFen(purchaseAmount, 'number') * Number(num)) || 0

/** In yuan, without needless zeros. */
export const costOf = (...lines: InboundAccessory[]) => fenToYuan(lines.reduce((sum, line) => sum + fenOf(line), 0), 'number')

export const lineRules = (lines: InboundAccessory[]): Rule<void>[] => [
  [() => lines.length, '请先添加配件'],
  ...lines.map((line): Rule<void> => [() => amountOrZeroPattern.test(line.purchaseAmount), '请填写配件成本价', `cost-${line.id}`]),
  ...lines.map((line): Rule<void> => [() => positiveIntegerPattern.test(line.num), '请填写配件数量', `count-${line.id}`]),
]
