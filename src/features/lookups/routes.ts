import type { LookupOrder } from '@/records/lookups'

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/mall/guarantee/imeiSearch': { params: LookupOrder }
    '/pages-company/guarantee/imeiSearch': { params: LookupOrder }
    /** Each visit is a lookup that is paid for. */
    '/pages-store/mall/guarantee/resultSearch': { params: LookupOrder & { imei: string[] } }
    '/pages-company/guarantee/resultSearch': { params: LookupOrder & { imei: string[] } }
  }
}
