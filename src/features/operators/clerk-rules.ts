import type { ClerkPermissionFlags } from '@/records/account'
import type { Id } from '@/records/reply'

/** The flags of an operator who may not do everything. */
export type RuleFlags = Omit<ClerkPermissionFlags, 'allAuth'>

export interface ClerkRules extends RuleFlags {
  /** Absent when the functions never came: what is stored stays. */
  selectedId?: Id[]
}

declare module '@/framework/events' {
  interface AppEvents {
    /** The rules screen answers by it. */
    checkRules: [rules: ClerkRules]
  }
}

declare module '@/framework/screen' {
  interface ScreenMethods {
    checkRules: (rules: ClerkRules) => void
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
