import type { BusinessType, CompanyChannel, StoreChannel } from '@/records/channels'
import type { Id } from '@/records/reply'
import { useScreen } from '@/framework'
import { sameId } from '@/utils/common/ids'

declare module '@/framework/channel' {
  interface ChannelEvents {
    /** How the purchase book answers. */
    selectChannelChange: [id: Id, channelName: string]
    /** How the sales book answers. */
    selectChannelChang: [channel: StoreChannel]
    /** A channel was renamed in its book, or deleted. */
    channelChanged: [id: Id, now?: ChosenChannel]
    /** How a company's list of suppliers and customers answers, once it has closed. */
    setSupplier: [channel: CompanyChannel]
  }
}

export interface ChosenChannel {
  id: Id
  channelName: string
}

const books = {
  purchase: '/pages-store/my/enter-channels/index',
  sales: '/pages-store/my/out-channels/index',
} as const

/**
 * Lets the user choose a supplier or a customer in their book. Returns the way there.
 * The current one is chosen anew when it was renamed there, and is none once it was deleted.
 */
export function useChannelChoice(book: keyof typeof books, choose: (channel: ChosenChannel | StoreChannel) => void) {
  const { open } = useScreen()
  return async (current: Partial<ChosenChannel> = {}) => {
    const opened = await open(books[book], { source: 'select', selectId: current.id, channelName: current.channelName })
    opened.on('selectChannelChange', (id, channelName) => choose({ id, channelName }))
    // Without a phone number of their own, the last customer's would stay.
    opened.on('selectChannelChang', channel => choose({ ...channel, phone: channel.phone ?? '' }))
    opened.on('channelChanged', (id, now = { id: '', channelName: '' }) => sameId(id, current.id) && choose(now))
  }
}

/** The same for a company: 1 suppliers, 2 customers. */
export function useCompanyChannelChoice(type: BusinessType, choose: (channel: CompanyChannel) => void) {
  const { open } = useScreen()
  return async () => (await open('/pages-company/my/procurChannels/supplier/index', { type })).on('setSupplier', choose)
}
