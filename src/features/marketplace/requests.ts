import type { ApiReply } from '@/records/reply'
import { companyRequest } from '@/service/company-request/client'

/** 1: the company has no shop there yet. */
export const checkCompanyShop = () =>
  companyRequest.get<ApiReply<number | null>>('/erp/erpZvtShop/checkZvtShop')
