import type { Contact } from './contact-books'

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-company/pvk/address-receive': { /** 0: machines leave the stock with the parcel, so that somebody has to buy them. */ type: 0 | 1 }
    '/pages-company/pvk/address-new-send': { info?: Contact }
    '/pages-company/pvk/address-new-receive': { info?: Contact }
  }
}

declare module '@/framework/channel' {
  interface ChannelEvents {
    /** How an address book answers. */
    contactChosen: [contact: Contact]
  }
}
