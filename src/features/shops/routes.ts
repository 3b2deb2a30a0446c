/*
 * Merges the branch editor's query into the framework's route types; nothing runs here.
 */
import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/my/store/edit': { mode: 'add' | 'edit', id?: Id, name?: string }
  }
}
