import type { TenantType } from '@/records/account'
import type { CompanyMachine, MachineCosts } from '@/records/company-stock'
import type { Amount } from '@/records/money'
import type { Sparse } from '@/records/reply'
import { holdsId, sameId } from '@/utils/common/ids'
import { orderStatusEnum } from '@/utils/common/machine-status'

export const isSold = ({ status }: CompanyMachine) => sameId(status, orderStatusEnum.SELLED.code)

const { SELLE_OUT_ONLY, SELLED, SELL_TO_BE_RETURN, SELL_RETURN_ING, SELL_RETURN_FINISHED } = orderStatusEnum
const withCustomers = [SELLE_OUT_ONLY, SELLED, SELL_TO_BE_RETURN, SELL_RETURN_ING, SELL_RETURN_FINISHED].map(({ code }) => code)
/** A customer has got it, even if it comes back: from then on its channel is that customer. */
export const hadCustomer = ({ status }: CompanyMachine) => holdsId(withCustomers, status)

/** Companies without after-sales of their own. */
export const isBasic = (tenantType?: TenantType) => holdsId([1, 7], tenantType)
/** Companies that neither inspect nor repair, and sell in one step. */
export const isSimple = (tenantType?: TenantType) => holdsId([1, 7, 8], tenantType)

export interface Ledger {
  name: string
  total: Amount | null | undefined
  lines: { label: string, amount: Amount | null | undefined, hidden?: boolean }[]
}

/** What a machine has brought, once it is sold. */
export const incomeOf = (machine: CompanyMachine, tenantType?: TenantType): Ledger => ({
  name: '总收入',
  total: machine.totalIncome,
  lines: [
    { label: '销售金额', amount: machine.sellOrderAmount },
    { label: '销售服务费', amount: machine.sellFee, hidden: isBasic(tenantType) },
    { label: '销售退货差额', amount: machine.sellReturnAmount },
    { label: '其他收入', amount: machine.sellAdjustAmount },
  ],
})

/** What a machine has cost. */
export const costOf = (machine: Sparse<MachineCosts>, tenantType?: TenantType): Ledger => ({
  name: '总成本',
  total: machine.totalCost,
  lines: [
    { label: '采购金额', amount: machine.purchaseAmount },
    { label: '维修工费', amount: machine.maintenanceCost },
    { label: '配件消耗费用', amount: machine.consumptionCost, hidden: isBasic(tenantType) },
    { label: '送修工费', amount: machine.sendRepairCostAmount, hidden: isBasic(tenantType) },
    { label: '采购退货退款', amount: machine.purchaseReturnAmount, hidden: isBasic(tenantType) },
    { label: '其他成本', amount: machine.purchaseAdjustAmount },
  ],
})
