/*
 * Reads the progress of a stocktaking, records counts and closes the batch. Machines and
 * accessories have separate endpoints, but their status counts share one record type. The reads
 * send their criteria as `params`, a counted accessory is posted, and the confirmation goes
 * through `saveByGet`.
 */
import type { Id } from '@/records/reply'
import type { CountedAccessory, StocktakingAccessoryLine, StocktakingAccessoryQuery, StocktakingCategory, StocktakingCategoryQuery, StocktakingCounts, StocktakingMachineLine, StocktakingMachineQuery } from '@/records/stocktaking'
import { storeRequest } from '../client'

export const stocktakingOperations = {
  /** Ends the batch. */
  confirmStocktaking: (query: { stocktakingId: Id }) =>
    storeRequest.saveByGet('/erp/erpStocktaking/confirmStocktaking', query),

  selectMachineDetailPageList: (query: StocktakingMachineQuery) =>
    storeRequest.page<StocktakingMachineLine>('/erp/erpStocktakingDetailMachine/selectMachineDetailPageList', { params: query }),
  // Takes the same query type as the machine list, so one set of filters can serve both.
  selectMachineStatusStatics: (query: StocktakingMachineQuery) =>
    storeRequest.record<StocktakingCounts>('/erp/erpStocktakingDetailMachine/selectStatusStatics', { params: query }),

  // Counts for the whole batch: unlike the machine counts, it accepts no filter besides the batch
  // id.
  selectAccessoryStatusStatics: (query: { stocktakingId: Id }) =>
    storeRequest.record<StocktakingCounts>('/erp/erpStocktakingDetailAccessory/selectStatusStatics', { params: query }),
  selectAccessoryOneCategory: (query: StocktakingCategoryQuery) =>
    storeRequest.list<StocktakingCategory>('/erp/erpStocktakingDetailAccessory/selectAccessoryOneCategory', { params: query }),
  selectAccessoryListByStatus: (query: StocktakingAccessoryQuery) =>
    storeRequest.page<StocktakingAccessoryLine>('/erp/erpStocktakingDetailAccessory/selectAccessoryListByStatus', { params: query }),
  updateStocktakingById: (counted: CountedAccessory) =>
    storeRequest.post('/erp/erpStocktakingDetailAccessory/updateStocktakingById', counted),
}
