import { storeRequest } from '@/service/store-request/client'

export const getOpenStatus = () =>
  storeRequest.record<number>('/erp/wallet/openStatus')
