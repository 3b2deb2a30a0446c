import type { TenantType } from '@/records/account'
import type { Id } from '@/records/reply'
import { holdsId, sameId } from './ids'

/**
 * Where a company's machine can be. The hundreds name the phase; the round ones name the phase itself
 * or the role that takes the machine over, not a step. Two more codes, 800 and 810, have no constant.
 */
export const orderStatusEnum = {
  PURCHASE: { code: 200, label: '采购' },
  TO_BE_PURCHASE: { code: 210, label: '待采购' },
  TO_BE_RECEIVE: { code: 220, label: '未收货' },
  RECEIVED: { code: 230, label: '已收货' },
  DISTRIBUTE: { code: 300, label: '分货' },
  TO_BE_DISTRIBUTE: { code: 310, label: '待分货' },
  DISTRIBUTED: { code: 320, label: '已分货待确认' },
  STORE: { code: 400, label: '库存' },
  CHECK: { code: 500, label: '质检' },
  TO_BE_CHECK: { code: 510, label: '待质检' },
  CHECK_ING: { code: 520, label: '质检中' },
  TO_BE_GROUND: { code: 530, label: '待销售上架' },
  REPAIR: { code: 550, label: '维修' },
  TO_BE_REPAIR: { code: 540, label: '待维修' },
  REPAIR_ING: { code: 560, label: '维修中' },
  REPAIR_FINISHED: { code: 570, label: '维修完成' },
  INNER_PURCHASE: { code: 580, label: '内部采购' },
  TO_BE_SCRAP: { code: 590, label: '待拆配件' },
  SELL: { code: 600, label: '销售' },
  SELL_ING: { code: 610, label: '销售上架中' },
  SELLE_OUT_ONLY: { code: 614, label: '仅出库' },
  TO_BE_NOT_SHIPPED: { code: 215, label: '已采购未发货' },
  SELLED: { code: 620, label: '已销售' },
  SELL_OFF_GROUND: { code: 630, label: '已下架' },
  SELL_TO_BE_RETURN: { code: 640, label: '销售待退货' },
  SELL_RETURN_ING: { code: 650, label: '销售售后中' },
  SELL_RETURN_FINISHED: { code: 660, label: '销售退货完成' },
  RETURN: { code: 700, label: '退货' },
  PURCHASE_TO_BE_RETURN: { code: 710, label: '待采购退货' },
  PURCHASE_RETURN_ING: { code: 720, label: '采购售后中' },
  PURCHASE_RETURN_FINISHED: { code: 730, label: '采购退货完成' },
} as const

/** Undefined for a code that the table lacks. */
export const statusLabel = (status: Id | null | undefined) =>
  Object.values(orderStatusEnum).find(({ code }) => sameId(code, status))?.label

const everyone: TenantType[] = [1, 2, 3, 4, 5, 6, 7, 8]
/** Companies that inspect and repair. */
const withWorkbenches: TenantType[] = [2, 3, 4, 5, 6]

export interface StatusFilter {
  /** '' is any. */
  status: string
  statusName: string
  /** The kinds of company that work with it. */
  tenantType: TenantType[]
}

/** The states of machines in stock, in the words of the stock lists. */
export const MachineStatusFilter: StatusFilter[] = [
  { status: '', statusName: '全部', tenantType: everyone },
  { status: '310', statusName: '待分货', tenantType: everyone },
  { status: '510', statusName: '待质检', tenantType: withWorkbenches },
  { status: '520', statusName: '质检中', tenantType: withWorkbenches },
  { status: '530', statusName: '待销售上架', tenantType: everyone },
  { status: '540', statusName: '待维修', tenantType: withWorkbenches },
  { status: '560', statusName: '维修中', tenantType: withWorkbenches },
  { status: '610', statusName: '销售上架中', tenantType: everyone },
  { status: '710', statusName: '待采购售后', tenantType: withWorkbenches },
  { status: '800', statusName: '待送修', tenantType: withWorkbenches },
]

export const statusFiltersOf = (tenantType: TenantType | undefined) =>
  MachineStatusFilter.filter(entry => holdsId(entry.tenantType, tenantType))

/** Undefined for a state that isn't on the list. */
export const filterLabel = (filters: readonly StatusFilter[], status: Id | null | undefined) =>
  filters.find(entry => sameId(entry.status, status))?.statusName

/** "未知" for a state that isn't on the list, '' for none. */
export const filterLabelOrUnknown = (filters: readonly StatusFilter[], status: Id | null | undefined) =>
  status ? filterLabel(filters, status) ?? '未知' : ''
