import type { Id } from '@/records/reply'

interface BatchQuery { stocktakingId: Id }

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/library-check/machine/index/index': BatchQuery
    '/pages-store/library-check/machine/scancode/index': BatchQuery
    '/pages-store/library-check/machine/search/index': BatchQuery
    '/pages-store/library-check/machine/detail-batch/index': BatchQuery
    '/pages-store/library-check/machine/detail-machine/index': { machineId: Id }
    '/pages-store/library-check/accessory/index/index': BatchQuery
    '/pages-store/library-check/accessory/scancode/index': BatchQuery
    '/pages-store/library-check/accessory/search/index': BatchQuery
    '/pages-store/library-check/accessory/detail-batch/index': BatchQuery
  }
}
