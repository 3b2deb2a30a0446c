import type { Id, PagedReply } from '@/records/reply'
import type { CountedAccessory, StocktakingAccessoryQuery, StocktakingCategoryQuery, StocktakingCounts, StocktakingMachineQuery } from '@/records/stocktaking'
import { storeRequest } from '../client'

export const stocktakingOperations = {
  /** Ends the batch. */
  confirmStocktaking: (query: { stocktakingId: Id }) =>
    storeRequest.get('/erp/erpStocktaking/confirmStocktaking', { params: query }),

  selectMachineDetailPageList: (query: StocktakingMachineQuery) =>
    storeRequest.get<PagedReply<unknown>>('/erp/erpStocktakingDetailMachine/selectMachineDetailPageList', { params: query }),
  selectMachineStatusStatics: (query: StocktakingMachineQuery) =>
    storeRequest.record<StocktakingCounts>('/erp/erpStocktakingDetailMachine/selectStatusStatics', { params: query }),

  selectAccessoryStatusStatics: (query: { stocktakingId: Id }) =>
    storeRequest.record<StocktakingCounts>('/erp/erpStocktakingDetailAccessory/selectStatusStatics', { params: query }),
  selectAccessoryOneCategory: (query: StocktakingCategoryQuery) =>
    storeRequest.get('/erp/erpStocktakingDetailAccessory/selectAccessoryOneCategory', { params: query }),
  selectAccessoryListByStatus: (query: StocktakingAccessoryQuery) =>
    storeRequest.get<PagedReply<unknown>>('/erp/erpStocktakingDetailAccessory/selectAccessoryListByStatus', { params: query }),
  updateStocktakingById: (counted: CountedAccessory) =>
    storeRequest.post('/erp/erpStocktakingDetailAccessory/updateStocktakingById', counted),
}
