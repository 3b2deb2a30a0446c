import type { EditionBase } from '../edition-base'
import { toast } from '@/framework'
import { useStoreUserInfoStore } from '@/store/modules/user-info'

/** A visitor of a store has nothing of their own there, and is told so: `refusesVisitor(edition) || open(…)`. */
export function refusesVisitor({ name }: EditionBase): boolean {
  const isVisitor = name === 'store' && useStoreUserInfoStore().isVisitor
  if (isVisitor)
    toast('请登录后继续')
  return isVisitor
}
