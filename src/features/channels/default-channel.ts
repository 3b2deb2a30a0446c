import type { Id } from '@/records/reply'
import { holdBack } from '@/framework'
import { StoreApi } from '@/service/store-request'

/** How a purchase keeps its supplier and a repair its customer, and how a sale keeps its own. */
type Terms = { channelId: Id, channelName: string } | { sellChannelId: Id, sellChannelIdStr: string }
type Book = 'purchase' | 'sales'

/** The first of all, whether it is the default or not. */
export const firstChannel: typeof StoreApi.getListFirst = async (query) => {
  const { data, ...reply } = await StoreApi.getChannelList(query)
  return { ...reply, data: data[0] ?? null }
}

const isChosen = (terms: Terms) => 'channelId' in terms ? terms.channelId : terms.sellChannelId

async function fill(terms: Terms, book: Book, ask: typeof StoreApi.getListFirst) {
  const { data } = await ask({ channelType: book === 'purchase' ? '0' : '1' })
  // The user may have been quicker.
  if (!data || isChosen(terms))
    return
  const { id, channelName } = data
  Object.assign(terms, 'channelId' in terms ? { channelId: id, channelName } : { sellChannelId: id, sellChannelIdStr: channelName })
}

const underWay = new WeakMap<Terms, Promise<void>>()

/**
 * Begins a form with the usual supplier or customer. Called once more, it waits for the answer, and asks again where
 * there was none. Which one is the usual, `ask` says.
 */
export async function fillDefaultChannel(terms: Terms, book: Book = 'channelId' in terms ? 'purchase' : 'sales', ask = StoreApi.getListFirst) {
  if (isChosen(terms))
    return
  if (!underWay.has(terms))
    underWay.set(terms, fill(terms, book, ask).catch(() => void underWay.delete(terms)))
  await underWay.get(terms)
}

/** The same before the form is saved: a user's back waits, as it does for the save that follows. */
export const settleDefaultChannel = (...form: Parameters<typeof fillDefaultChannel>) => holdBack(() => fillDefaultChannel(...form))
