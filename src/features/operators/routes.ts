/*
 * Types the queries that the two operator account screens take; nothing here runs.
 */
import type { RuleFlags } from './clerk-rules'
import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/my/account/edit': { mode: 'add' | 'edit', userId?: Id }
    '/pages-store/my/account/rules': RuleFlags & { userId?: Id, selectedId?: Id[] }
  }
}
