import type { LookedUpMachine } from '@/features/inbound/routes'
import type { LookupResult, ModelMatch, ModelMatchQuery } from '@/records/lookups'
import type { ApiReply } from '@/records/reply'

/** A looked-up machine as inbound forms take it, with its model in the catalogue if that has it. */
export async function matched(
  { categoryName, brand, model, color, memory }: LookupResult,
  imeiNoFirst: string,
  match: (looked: ModelMatchQuery) => Promise<ApiReply<ModelMatch | null>>,
): Promise<LookedUpMachine> {
  const { data } = await match({ categoryName, brandName: brand, productName: model })
  return { ...data, imeiNoFirst, color: color ?? '', memory: memory ?? '' }
}
