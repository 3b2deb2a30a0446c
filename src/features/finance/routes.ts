import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries {
    /** 1 the store owes, 2 the customer does; without an id, a customer who isn't named, and what they owe. */
    '/pages-store/finance/details/index': { type: 1 | 2, title?: string | null, channelId?: Id | null, amount?: Amount }
  }
}
