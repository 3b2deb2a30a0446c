import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries {
    /** A machine in stock that is to be offered. */
    '/pages-store/xianyu/create-goods/index': { libraryId?: Id }
  }
}
