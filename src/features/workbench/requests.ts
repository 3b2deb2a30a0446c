/*
 * Turns the work at machines, from arrivals through distribution to inspection and repair, into
 * calls of `companyRequest`. Nothing is kept between calls: each function puts together a path
 * with its query or body and hands back the promise, so failures are left to the caller.
 * `useQueues` gets its batches and machines through `waitingFor`, while the keeper's searches and
 * lists in `warehouse/modes.ts` call the warehouse functions directly.
 */
import type { CompanyMachine } from '@/records/company-stock'
import type { Id, PageQuery } from '@/records/reply'
import type { ArrivalRow, HandoverBatchRow, HandoverMachineRow, MachineNumbers, SimpleRepair, WorkbenchMachineRow, WorkbenchQuery } from '@/records/workbench'
import type { AccessoriesQuery, RepairAccessory } from '@/records/workbench-accessories'
import { companyRequest } from '@/service/company-request/client'
import { encodeQueryParams } from '@/service/query'

type BatchesQuery = WorkbenchQuery & PageQuery
/**
 * Takes the two page fields alone, so that filters in the same query stay out of the address. The
 * text is joined to the path as it is; the callers put no separator between them.
 */
const pageOf = ({ pageNum, pageSize }: PageQuery) => encodeQueryParams({ pageSize, pageNum })

/**
 * `list` serves twice: as it stands for the machines of a batch, and as the stem for the batches,
 * so "/erp/check/getCheckPageList" also gives "/erp/check/getCheckPageListGroupByBatch". A change
 * to it moves both.
 */
const waitingAt = (list: string, search: string) => ({
  // The page goes out twice, in the address and, with the rest of the query, in the body.
  batches: (query: BatchesQuery) =>
    companyRequest.page<HandoverBatchRow>(`${list}GroupByBatch${pageOf(query)}`, { body: query }),
  /** All machines of a batch. */
  machines: (query: WorkbenchQuery & { batchNo: string }) =>
    companyRequest.page<HandoverMachineRow, unknown>(list, { body: query }),
  search: (numbers: MachineNumbers) =>
    companyRequest.page<HandoverMachineRow, unknown>(search, { body: numbers }),
})

/** Inspection and repair have each their own way to what waits for somebody. */
export const waitingFor = {
  /** The search also finds what was handed to somebody else. */
  inspection: waitingAt('/erp/check/getCheckPageList', '/erp/check/toBeCheckList'),
  repair: waitingAt('/erp/repair/getRepairPageList', '/erp/repair/toBeRepairList'),
}

/** What a repair may use up: categories with their accessories, and whether there are any. */
export const getAccessoriesListWithParent = (query: AccessoriesQuery) =>
  companyRequest.page<RepairAccessory, { data?: { haveAccessories?: boolean | null } | null }>('/erp/repair/accessories/getAccessoriesListWithParent', { data: query })

/** The machine stays where it is. */
export const simpleRepairFinish = (repair: SimpleRepair) =>
  companyRequest.post('/erp/repair/simpleRepairFinish', repair, { seenIn: '机器详情', entry: String(repair.orderId) })

export const searchArrivalsByLogisticsNo = (logisticsNo: string) =>
  companyRequest.page<ArrivalRow>('/erp/warehouse/arrivals', { params: { logisticsNo, status: 220 } })

/**
 * The caller picks the field that its number goes under. `status` comes after the spread, so
 * nothing in `number` can replace it.
 */
export const searchArrivalMachines = (number: { imeiNoFirst?: string, machineNoLike?: string, purchaseMachineNo?: string }) =>
  companyRequest.page<WorkbenchMachineRow>('/erp/warehouse/arrivalMachines', { params: { ...number, status: 220 } })

/** The machines that came with an arrival. */
export const getArrivalMachines = (arrival: { orderId: Id, arrivalType: Id, editFinish: Id }) =>
  companyRequest.list<CompanyMachine>('/erp/purchase/detailV2', { body: arrival })

export const receiveArrivals = (arrivals: { orderId: Id, arrivalType: Id }[]) =>
  companyRequest.post('/erp/warehouse/receiveArrivals', arrivals)

/**
 * A row is named by `parentId` and `machineNo` here, not by `orderId`. The type also lets whole
 * rows through, and they would be sent with all their fields.
 */
export const receiveArrivalMachines = (machines: Pick<WorkbenchMachineRow, 'parentId' | 'machineNo'>[]) =>
  companyRequest.post('/erp/warehouse/receiveArrivalMachines', machines)

/** Also finds what the keeper has still to accept. */
export const searchDistributableMachines = (number: { imeiNo?: string, machineNo?: string, purchaseMachineNo?: string }) =>
  companyRequest.page<WorkbenchMachineRow>('/erp/warehouse/searchDistributable', { params: number })

export const listDistributableMachines = (page: PageQuery) =>
  companyRequest.page<WorkbenchMachineRow>('/erp/warehouse/distributable', { params: page })

export type UnacceptedMachine = Pick<WorkbenchMachineRow, 'orderId' | 'status' | 'productName' | 'imeiNoFirst' | 'machineNo'>

/** Those of them that the keeper has still to accept. */
export const checkUnacceptedMachines = (machines: { orderId: Id }[]) =>
  companyRequest.list<UnacceptedMachine>('/erp/warehouse/unaccepted', { body: machines })

/**
 * Needs no more than `orderId`, so the rows that `checkUnacceptedMachines` answers with fit as
 * they are.
 */
export const autoAcceptMachines = (machines: { orderId: Id }[]) =>
  companyRequest.post('/erp/warehouse/autoAccept', machines)

/**
 * The page goes in the address, the filters in the body. `number` is spread last: { machineNo:
 * 'A1' } replaces that one default and leaves the others, and {} leaves them all, as the plain
 * list does. A field given as undefined would replace its default, too.
 */
export const listMachinesToAccept = (number: MachineNumbers, page: PageQuery) =>
  companyRequest.page<WorkbenchMachineRow>(
    `/erp/warehouse/toAccept${encodeQueryParams(page)}`,
    { body: { distributeStatu: 1, imeiNoFirst: '', logisticsNo: '', machineNo: '', purchaseMachineNo: '', orderIds: [], ...number } },
  )
