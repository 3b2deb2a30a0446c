import type { ApiReply, Id, PageQuery } from '@/records/reply'
import type { AccessoryScanCounts, AccessoryScanResult, CountedAccessory, CountedMachine, FoundMachineLine, MachineScanResult, MarkedAccessory, MarkedMachine, NewStocktaking, StocktakingAccessoryLine, StocktakingBatch, StocktakingCounts, StocktakingCreation, StocktakingFilter } from '@/records/stocktaking'
import { storeRequest } from '@/service/store-request/client'

const machines = '/erp/erpStocktakingDetailMachine'
const accessories = '/erp/erpStocktakingDetailAccessory'

export const selectStocktakingRecord = (query: StocktakingFilter & PageQuery) =>
  storeRequest.page<StocktakingBatch>('/erp/erpStocktaking/selectStocktakingRecord', { params: query })

/** Whole days; null for a store that never counted. */
export const getLastStocktakingDays = () =>
  storeRequest.get<ApiReply<number | null>>('/erp/erpStocktaking/getLastStocktakingDays')

export const createStocktaking = (batch: NewStocktaking) =>
  storeRequest.post<ApiReply<StocktakingCreation | null>>('/erp/erpStocktaking/createStocktaking', batch)

export const deleteStocktaking = (stocktakingId: Id) =>
  storeRequest.saveByGet('/erp/erpStocktaking/deleteStocktaking', { stocktakingId })

export const updateMachineRemark = (line: { id: Id, remark: string }) =>
  storeRequest.post(`${machines}/updateRemark`, line)

export const selectMachineByImei = (query: { stocktakingId: Id, imeiNo: string }) =>
  storeRequest.list<FoundMachineLine>(`${machines}/selectMachineByImei`, { params: query })

export const submitMachineBySelectImei = (counted: CountedMachine) =>
  storeRequest.post(`${machines}/submitMachineBySelectImei`, counted)

/** Counts the machine if it can be counted. */
export const submitMachineByScan = (query: { stocktakingId: Id, imeiNo: string }) =>
  storeRequest.saveByGet<ApiReply<MachineScanResult | null>>(`${machines}/submitMachineByScan`, query)

export const getMachineScanCount = (stocktakingId: Id) =>
  storeRequest.record<Pick<StocktakingCounts, 'notStocktakingNum' | 'stocktakingNum' | 'notInStockNum'>>(`${machines}/getScanCount`, { params: { stocktakingId } })

export const markMachine = (marked: MarkedMachine) =>
  storeRequest.post(`${machines}/markNotInStock`, marked)

export const updateAccessoryRemark = (line: { id: Id, remark: string }) =>
  storeRequest.post(`${accessories}/updateRemark`, line)

/** By name or code. */
export const selectAccessoryResultBySearch = (query: { stocktakingId: Id, accessoriesNo: string }) =>
  storeRequest.list<StocktakingAccessoryLine>(`${accessories}/selectAccessoryResultBySearch`, { params: query })

export const selectAccessoryResultByScan = (query: { stocktakingId: Id, accessoriesNo: string }) =>
  storeRequest.record<AccessoryScanResult>(`${accessories}/selectAccessoryResultByScan`, { params: query })

export const getAccessoryScanCount = (stocktakingId: Id) =>
  storeRequest.record<AccessoryScanCounts>(`${accessories}/getScanCount`, { params: { stocktakingId } })

export const submitAccessoryStocktaking = (counted: CountedAccessory) =>
  storeRequest.post(`${accessories}/submitAccessoryStocktaking`, counted)

/** Marked twice, it would stand there twice. */
export const markAccessory = (marked: MarkedAccessory) =>
  storeRequest.post(`${accessories}/markNotInStock`, marked, { seenIn: '未在库' })
