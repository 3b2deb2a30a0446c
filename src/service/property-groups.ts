import type { ProductPropertyGroup, ToldPropertyGroup } from '@/records/catalogue'
import type { ApiReply } from '@/records/reply'

/** What can be said of a machine of some model. Where there is nothing to choose, the list is empty. */
export async function withChoices(question: Promise<ApiReply<ToldPropertyGroup[]>>): Promise<ApiReply<ProductPropertyGroup[]>> {
  const { data, ...reply } = await question
  return { ...reply, data: data.map(({ key, value, list, flag }) => ({ key, value, list: list ?? [], flag: flag ?? undefined })) }
}
