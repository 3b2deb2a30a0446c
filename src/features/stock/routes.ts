import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/library/search/index': { searchValue?: string }
    '/pages-store/library/delete-record/index': { shopId?: Id }
    '/pages-store/library/delete-machine-detail/index': { machineId: Id }
    '/pages-store/library/edit-entry-lib/index': { machineId: Id }
  }
}
