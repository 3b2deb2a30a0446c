import type { CompanyRight, StoreRight } from '@/records/account'
import { useCompanyUserInfoStore, useStoreUserInfoStore } from '@/store/modules/user-info'

/** Passes on any one of the asked keys; "*:*:*" in the held list passes all. */
export function holdsAny(asked: string[], held: string[] | undefined, example: string): boolean {
  if (!Array.isArray(asked) || !asked.length) {
    console.error(`need roles! Like ${example}`)
    return false
  }
  return (held ?? []).some(key => key === '*:*:*' || asked.includes(key))
}

const example = `checkPermi="['system:user:add','system:user:edit']"`

/** What a company operator may do. */
export const checkPermi = (keys: CompanyRight[]) => holdsAny(keys, useCompanyUserInfoStore().permissions, example)

/** What a store operator may do. */
export const checkStorePermi = (keys: StoreRight[]) => holdsAny(keys, useStoreUserInfoStore().functionPurviewKey, example)
