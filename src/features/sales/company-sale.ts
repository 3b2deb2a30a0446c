import type { Rule } from '@/framework'
import type { SensitiveField } from '@/records/account'
import type { SaleableMachine, SaleLine, SaleNumber } from '@/records/company-sales'
import type { Amount } from '@/records/money'
import dayjs from 'dayjs'
import { fenToYuan, yuanToFen } from '@/utils/common/amounts'
import { hasSensitivityData } from '@/utils/common/hasSensitivityData'
import { amountOrZeroPattern, amountPattern } from '@/utils/common/patterns'
import { checkPermi } from '@/utils/common/permission'

/** The two ways in which companies sell differ in little. */
export interface SaleKind {
  /** May give a machine away. */
  price: RegExp
  /** What a sale says when its time is fixed. */
  fixedTime?: 1
  /** Shows the state at the card's edge, too, and pale totals. */
  plain?: boolean
}

export const fullSale: SaleKind = { price: amountOrZeroPattern, fixedTime: 1 }
export const simpleSale: SaleKind = { price: amountPattern, plain: true }

/** The numbers by which a machine in stock is found. */
export const saleNumbers = [
  { name: 'IMEI', field: 'imeiNo', machines: true },
  { name: '机器编号', field: 'machineNo' },
  { name: '平台采购编号', field: 'purchaseMachineNo' },
  { name: '平台销售编号', field: 'platParentOrderIdSelect' },
] as const satisfies { name: string, field: keyof SaleNumber, machines?: boolean }[]

/** Under these keys phones remember which of them the cards show. */
export const priceItems = [
  { key: 'purchaseAmount', name: '采购价', right: 'totalCost', amountOf: ({ purchaseAmount }) => purchaseAmount },
  { key: 'tatalCost', name: '总成本', right: 'totalCost', amountOf: ({ totalCost, tatalCost }) => totalCost ?? tatalCost },
  { key: 'wholesaleAmount', name: '同行价', right: 'peerPrice', amountOf: ({ wholesaleAmount }) => wholesaleAmount },
  { key: 'retailAmount', name: '零售价', right: 'retailPrice', amountOf: ({ retailAmount }) => retailAmount },
] satisfies { key: string, name: string, right: SensitiveField, amountOf: (machine: SaleableMachine) => Amount | null | undefined }[]

export const openPriceItems = () => priceItems.filter(({ right }) => hasSensitivityData([right]))

const timeRights = [
  ['erp:update:sell:time', () => dayjs().subtract(5, 'year')],
  ['erp:update:sell:time:30', () => dayjs().subtract(29, 'day').startOf('day')],
  ['erp:update:sell:time:15', () => dayjs().subtract(14, 'day').startOf('day')],
  ['erp:update:sell:time:7', () => dayjs().subtract(6, 'day').startOf('day')],
] as const

/** The earliest time that the user may give a sale; undefined for who may not choose one. */
export const earliestSaleTime = () => timeRights.find(([right]) => checkPermi([right]))?.[1]().format('YYYY-MM-DD HH:mm:ss')

export const priceField = ({ orderId }: SaleLine) => `price-${orderId}`

/** Marks the first machine whose price is missing or wrong. */
export const salePriceRules = (lines: readonly SaleLine[], { price }: SaleKind): Rule<void>[] =>
  lines.map(line => [() => price.test(line.sellOrderAmount), '请输入正确的销售金额', priceField(line)])

export const saleTotal = (lines: readonly SaleLine[]) =>
  fenToYuan(lines.reduce((fen, { sellOrderAmount }) => fen + yuanToFen(sellOrderAmount, 'number'), 0))
