import type { Id } from '@/records/reply'
import { StoreApi } from '@/service/store-request'

/** What is said of used machines only. */
export const usedOnly = ['fineness', 'guarantee', 'batteryHealth']

/** What can be said of a machine of this model. A model typed by hand has what every model has. */
export async function getPropertyGroups(productId: Id | undefined, without: string[] = []) {
  const { data } = await StoreApi.getPropertyAll(productId || '0')
  return (data ?? []).filter(({ value }) => !without.includes(value))
}
