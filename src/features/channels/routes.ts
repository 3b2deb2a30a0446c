import type { BusinessType } from '@/records/channels'
import type { Id } from '@/records/reply'

/** Opened by `useChannelChoice`, a book lets the user pick one. */
interface BookQuery {
  source?: 'select'
  selectId?: Id
  channelName?: string
}

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/my/enter-channels/index': BookQuery
    '/pages-store/my/out-channels/index': BookQuery
    '/pages-company/my/procurChannels/supplier/index': { type?: BusinessType }
    '/pages-company/manage/index': { type: 'supplier' | 'custom' }
  }
}
