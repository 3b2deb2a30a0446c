import type { ApiReply } from '@/records/reply'
import { Reported, toast } from '@/framework'

type Part<Data> = readonly [reason: string, reply: Promise<ApiReply<Data>>]

/** What a screen can't do without, as one record. The first that fails is told by its reason. */
export async function loadTogether<Data extends unknown[]>(failed: string, ...parts: { [At in keyof Data]: Part<Data[At]> }): Promise<ApiReply<Data>> {
  const replies = parts.map(([reason, reply]) => reply.catch((cause) => {
    throw new Reported(reason, { cause })
  }))
  try {
    return { code: 200, data: (await Promise.all(replies)).map(({ data }) => data) as Data }
  }
  catch (error) {
    toast(failed + (error as Reported).message)
    throw error
  }
}
