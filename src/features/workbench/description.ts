import type { Id } from '@/records/reply'
import { holdBack } from '@/framework'
import { CompanyApi } from '@/service/company-request'

/**
 * A machine's description, as it goes out with what was done to it. One that the user left as it was loaded stays as it is
 * by now: a colleague may have written another meanwhile.
 */
export async function describedNow(orderId: Id, text: string, loaded: string | null | undefined): Promise<string> {
  if (text !== (loaded ?? ''))
    return text
  return (await holdBack(() => CompanyApi.selectStockDetail(orderId))).data.phoneDescribe ?? ''
}
