import type { Id } from '@/records/reply'
import { holdBack } from '@/framework'
import { CompanyApi } from '@/service/company-request'
import { renewed } from '@/service/failure'

/**
 * Answers a machine's description as it goes out with what was done to it. One that the user left as it was loaded stays as
 * it is by now: a colleague may have written another meanwhile.
 */
export function followDescription() {
  let isChanged = false
  return async (orderId: Id, text: string, loaded: string | null | undefined): Promise<string> => {
    // If no answer comes, it may stand already: going back to the old text is a change, too.
    isChanged ||= text !== (loaded ?? '')
    if (isChanged)
      return text
    return (await holdBack(() => renewed(CompanyApi.selectStockDetail(orderId), { phoneDescribe: loaded }))).phoneDescribe ?? ''
  }
}
