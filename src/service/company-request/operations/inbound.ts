import { path } from '../../path'
import { companyRequest } from '../client'

export const inboundOperations = {
  /** Stand-ins for machines without an IMEI. */
  getSimpleProductVrImei: (count: number) =>
    companyRequest.list<string>(path`/erp/purchase/getSimpleProductVrImei/${count}`),
}
