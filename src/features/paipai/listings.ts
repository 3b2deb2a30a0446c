import type { Id } from '@/records/reply'
import { emit } from '@/framework'
import { CompanyApi } from '@/service/company-request'

/** Lists that are open follow what has become of a machine. Only the back office knows where else it is on sale. */
export async function tellLists(orderId: Id) {
  const { data: { publishPlatforms } } = await CompanyApi.selectStockDetail(orderId)
  emit('machineChanged', { orderId, publishPlatforms })
}
