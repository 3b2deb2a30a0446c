import type { StoreChannel } from '@/records/channels'
import type { Id } from '@/records/reply'
import { useAppEvent, useScreen } from '@/framework'

declare module '@/framework/screen' {
  interface ScreenMethods {
    /** The purchase book answers by it. */
    selectChannelChange: (id: Id, channelName: string) => void
  }
}

declare module '@/framework/events' {
  interface AppEvents {
    /** The sales book answers by it. */
    selectChannelChang: [channel: StoreChannel]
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

/** Lets the user choose a supplier or a customer in their book. Returns the way there. */
export function useChannelChoice(book: keyof typeof books, choose: (channel: ChosenChannel | StoreChannel) => void) {
  const { open, expose } = useScreen()
  expose({ selectChannelChange: (id, channelName) => choose({ id, channelName }) })
  if (book === 'sales')
    useAppEvent('selectChannelChang', choose, { whileShown: true })

  return (current: Partial<ChosenChannel> = {}) =>
    open(books[book], { source: 'select', selectId: current.id, channelName: current.channelName })
}
