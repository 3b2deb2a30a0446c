import type { Id } from '@/records/reply'
import { toast } from '@/framework'
import { dial } from '@/platform/phone-call'

export function callPhone(number: Id | null | undefined) {
  if (!number)
    console.error('No number to call')
  else if (String(number).includes('*'))
    // The back office masks numbers that the operator may not see.
    toast('暂无权限')
  else
    dial(String(number))
}
