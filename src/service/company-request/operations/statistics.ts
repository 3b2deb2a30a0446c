import type { BoardQuery } from '@/records/company-stock'
import type { StatusBoard } from '@/records/statistics'
import { companyRequest } from '../client'

export const statisticsOperations = {
  /** How many machines there are in each state. */
  getBoardByStatus: (query: BoardQuery) =>
    companyRequest.figures<StatusBoard>('/erp/board/byStatus/v106', { body: query }),
}
