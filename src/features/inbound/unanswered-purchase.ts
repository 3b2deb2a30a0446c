import type { PurchaseDraft } from '@/records/baskets'
import { toast } from '@/framework'
import { storage } from '@/platform/storage'
import { confirmRepeat, sendNoted } from '@/service/saves'
import { useInboundBasket } from '@/store/modules/baskets'

/** The drafts of each purchase that went out and was never answered. The memory of them lives as long as the basket: the app may have been closed since. */
const key = 'company-purchase-unanswered'
const sentBefore = () => storage.get<string[][]>(key) ?? []

/** Who has no room on the phone books in all the same. */
const note = (purchases: string[][]) => storage.set(key, purchases).catch(() => {})

const without = (purchases: string[][], settled: string[]) =>
  purchases.map(uuids => uuids.filter(uuid => !settled.includes(uuid))).filter(({ length }) => length)

/** Books drafts in; the user is asked before those that may be in stock already go out again, on whichever visit. */
export async function bookOnce<Reply>(drafts: readonly PurchaseDraft[], book: () => Promise<Reply>): Promise<Reply> {
  const earlier = sentBefore()
  const uuids = drafts.map(({ uuid }) => uuid)
  if (earlier.flat().some(uuid => uuids.includes(uuid)))
    await confirmRepeat()
  const reply = await sendNoted({ note: () => note([...earlier, uuids]), takeBack: () => note(earlier) }, book)
  note(without(earlier, uuids))
  return reply
}

/** The stock knows the IMEIs of all its drafts. */
async function wentThrough(purchase: string[]) {
  const { dataList, checkImei } = useInboundBasket()
  const drafts = dataList.filter(({ uuid }) => purchase.includes(uuid))
  for (const { imeiNoFirst, uuid } of drafts) {
    if (!await checkImei(imeiNoFirst, uuid))
      return false
  }
  return drafts.length > 0
}

/** Drafts whose purchase went through after all leave the basket. Tells which. */
export async function dropBooked(): Promise<string[]> {
  const booked: string[] = []
  for (const purchase of sentBefore()) {
    if (await wentThrough(purchase))
      booked.push(...purchase)
  }
  if (booked.length) {
    await useInboundBasket().removeDataList(booked)
    note(without(sentBefore(), booked))
    toast('上次的入库已成功')
  }
  return booked
}
