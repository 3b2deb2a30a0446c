import type { Id } from '@/records/reply'

/** The machine that waits. */
interface DetailQuery {
  machineId: Id
}

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/start/varido-detail/index': DetailQuery
    '/pages-store/start/shanhui-detail/index': DetailQuery
    '/pages-store/start/fanxing-detail/index': DetailQuery
    '/pages-store/start/zelvo-detail/index': DetailQuery
  }
}
