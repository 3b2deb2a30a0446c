import type { Contact } from '@/features/addresses/contact-books'
import type { BusinessType, CompanyChannel } from '@/records/channels'
import type { Id } from '@/records/reply'

/** Opened by `useChannelChoice`, a book lets the user pick one. */
interface BookQuery {
  source?: 'select'
  selectId?: Id
  channelName?: string
}

type PartnerKey = 'supplier' | 'custom'

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/my/enter-channels/index': BookQuery
    '/pages-store/my/out-channels/index': BookQuery
    '/pages-company/my/procurChannels/supplier/index': { type?: BusinessType }
    '/pages-company/manage/index': { type: PartnerKey }
    /** Without a partner it makes a new one. */
    '/pages-company/manage/addedForm/index': { key: PartnerKey, channel?: CompanyChannel }
    '/pages-company/manage/addedForm/address-receive': { channelId: Id }
    '/pages-company/manage/addedForm/address-new-send': { channelId: Id }
    '/pages-company/manage/addedForm/address-new-receive': { info: Contact }
  }
}
