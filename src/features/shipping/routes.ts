import type { CompanyMachine } from '@/records/company-stock'
import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries {
    /** With those that are listed already. */
    '/pages-company/pvk/select-machine': { machines?: CompanyMachine[] }
    /** A parcel; of type "4" are those that carry machines. */
    '/pages-company/pvk/details/index': { id: Id, logisticsNo: string, logisticsType: string, type: string, remark: string }
  }
}

declare module '@/framework/channel' {
  interface ChannelEvents {
    machinesChosen: [machines: CompanyMachine[]]
  }
}
