import type { ApiReply } from '@/records/reply'
import { storeRequest } from '@/service/store-request/client'

export const getOpenStatus = () =>
  storeRequest.get<ApiReply<number>>('/erp/wallet/openStatus')
