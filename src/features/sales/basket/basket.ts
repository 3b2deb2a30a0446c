import type { Rule } from '@/framework'
import type { Accessory } from '@/records/accessories'
import type { OutboundAccessoryLine, OutboundDraft, OutboundMachineLine, SoldAccessoryLine } from '@/records/baskets'
import type { Amount } from '@/records/money'
import type { StoreMachine } from '@/records/stock'
import { fenToYuan, sentAmount, typedAmount, yuanToFen } from '@/utils/common/amounts'
import { sameId } from '@/utils/common/ids'
import { amountPattern, positiveIntegerPattern } from '@/utils/common/patterns'

/** What a basket takes. */
export interface BasketKind {
  accessories: boolean
  /** What stands where there are no machines. */
  noMachines: string
  nothing: string
}

export const machineBasket: BasketKind = { accessories: false, noMachines: '请添加机器(必选)', nothing: '请先添加机器' }
export const mixedBasket: BasketKind = { accessories: true, noMachines: '请添加机器（非必选）', nothing: '请先添加机器/配件' }

/** The lines and the names above their columns. */
export const basketColumns = {
  machine: 'grid grid-cols-[1fr_--spacing(150)_--spacing(130)] items-center gap-12 px-24',
  accessory: 'grid grid-cols-[1fr_--spacing(120)_--spacing(88)_--spacing(120)_--spacing(60)] items-center gap-10 px-24',
}

/** What the user may not see is to be typed. */
const typed = (amount?: Amount | null) => typedAmount(sentAmount(amount))

export const machineLine = (machine: StoreMachine & { otherAmount?: Amount | null }): OutboundMachineLine =>
  ({ ...machine, sellAmount: typed(machine.retailAmount), otherAmount: typed(machine.otherAmount) })

/** The record may speak of its last sale, too. */
export const accessoryLine = (accessory: Accessory, sellNum = 1): OutboundAccessoryLine =>
  ({ ...accessory, sellNum, otherAmount: '', isGift: false, retailAmount: typed(accessory.retailAmount), invNum: accessory.invNum ?? 0 })

/** The first of two lines of one thing stays. */
export const merged = <Line extends object>(lines: Line[], key: keyof Line) =>
  lines.filter((line, at) => lines.findIndex(other => sameId(other[key] as string, line[key] as string)) === at)

type Priced = Pick<OutboundAccessoryLine, 'isGift' | 'retailAmount' | 'sellNum'>

const fenOf = ({ isGift, retailAmount, sellNum }: Priced) =>
  isGift ? 0 : Math.round(yuanToFen(retailAmount, 'number') * (Number(sellNum) || 0))

/** In yuan, without needless zeros. */
export const lineTotal = (line: Priced) => fenToYuan(fenOf(line), 'number')

export const basketTotal = ({ machineList, accessoryList }: OutboundDraft) => fenToYuan(
  machineList.reduce((fen, { sellAmount }) => fen + yuanToFen(sellAmount, 'number'), 0) + accessoryList.reduce((fen, line) => fen + fenOf(line), 0),
  'number',
)

const isExtra = (amount: Amount) => amount === '' || Number(amount) === 0 || amountPattern.test(String(amount))

export const basketRules = ({ machineList, accessoryList }: OutboundDraft, { nothing }: BasketKind): Rule<void>[] => [
  [() => machineList.length || accessoryList.length, nothing],
  ...machineList.map((line): Rule<void> => [() => amountPattern.test(String(line.sellAmount)), '请填写机器销售价', `price-${line.machineId}`]),
  ...accessoryList.map((line): Rule<void> => [() => line.isGift || amountPattern.test(String(line.retailAmount)), '请填写配件销售价', `price-of-${line.id}`]),
  ...accessoryList.map((line): Rule<void> => [() => positiveIntegerPattern.test(String(line.sellNum)), '请填写配件数量', `count-of-${line.id}`]),
  ...machineList.map((line): Rule<void> => [() => isExtra(line.otherAmount), '请输入正确的额外成本', `extra-${line.machineId}`]),
  ...accessoryList.map((line): Rule<void> => [() => isExtra(line.otherAmount), '请输入正确的额外成本', `extra-of-${line.id}`]),
]

export const soldLine = (line: OutboundAccessoryLine): SoldAccessoryLine =>
  ({ ...line, accessoryManagementId: line.id, sellAmount: Number(line.retailAmount), isGift: line.isGift ? 2 : 1 })
