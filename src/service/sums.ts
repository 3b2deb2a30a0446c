import type { ApiReply } from '@/records/reply'

/** What rows come to. Where there are none, the answer may be empty: `sumsOf(storeRequest.get<ApiReply<Totals | null>>('/erp/…'))`. */
export async function sumsOf<Sums extends object>(question: Promise<ApiReply<Sums | null>>): Promise<ApiReply<Partial<Sums>>> {
  const reply = await question
  return { ...reply, data: reply.data ?? {} }
}
