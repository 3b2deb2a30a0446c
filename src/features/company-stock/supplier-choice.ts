import type { CompanyChannel } from '@/records/channels'

declare module '@/framework/events' {
  interface AppEvents {
    /** The list of suppliers and customers answers by it, once it has closed. */
    setSupplier: [channel: CompanyChannel & { pyStr: string }]
  }
}
