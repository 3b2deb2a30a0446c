import type { EditionBase } from '../edition-base'
import { toast } from '@/framework'
import { useStoreUserInfoStore } from '@/store/modules/user-info'

export const isVisitor = ({ name }: EditionBase) => name === 'store' && useStoreUserInfoStore().isVisitor

/** A visitor of a store has nothing of their own there, and is told so: `refusesVisitor(edition) || open(…)`. */
export function refusesVisitor(edition: EditionBase): boolean {
  const refused = isVisitor(edition)
  if (refused)
    toast('请登录后继续')
  return refused
}
