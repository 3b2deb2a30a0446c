import type { CompanyMachine } from '@/records/company-stock'
import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries {
    /** `params` is what is known of the machine and its report. */
    '/pages-store/start/quality/index': { params: object }
    '/pages-company/publicPage/qualityDetail': { orderId: Id }
    '/pages-company/publicPage/addQuality': { oid: Id, machObj: CompanyMachine }
  }
}
