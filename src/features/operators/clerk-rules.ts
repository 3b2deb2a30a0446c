import type { ClerkPermissionFlags } from '@/records/account'
import type { Id } from '@/records/reply'

/** The flags of an operator who may not do everything. */
export type RuleFlags = Omit<ClerkPermissionFlags, 'allAuth'>

export interface ClerkRules extends RuleFlags {
  /** Absent when the functions never came: what is stored stays. */
  selectedId?: Id[]
}

declare module '@/framework/channel' {
  interface ChannelEvents {
    /** How the rules screen answers. */
    checkRules: [rules: ClerkRules]
  }
}

export const ruleFlags: (keyof RuleFlags)[] = [
  'isCost',
  'isWholesale',
  'isRetail',
  'accountDetail',
  'xyView',
  'viewScope',
  'updateScope',
  'delScope',
  'findGoods',
  'sellData',
]
