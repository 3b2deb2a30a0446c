import type { ApiReply, Id } from './reply'

/** `data` is 0 when the shop is open, 1 when there is none, 2 when only an administrator may open it. */
export interface MarketplaceShopAuth extends ApiReply<number | null> {
  isAdmin?: boolean
  viewXyName?: unknown
}

export interface MarketplaceShop {
  /** Both are absent until the shop is open. */
  id?: Id
  zelvotangId?: Id
  shopName: string
  /** The place picked on the map. */
  addressDetailed: string
  latitude: number
  longitude: number
  /** What was typed beside it: `address` of a store, `locationAddress` of a company. */
  address?: string
  locationAddress?: string
  provinceName?: string
  cityName?: string
  phoneNumber: string
  hostCategory: MarketplaceCategory[]
  identityType: string
  receiverType: string
  sellType: string
  wechatUrl: string
  /** "1" shown, "2" hidden; a number in replies. */
  shopStatus: string | number
}

export interface MarketplaceShopForm extends MarketplaceShop {
  /** The code sent by SMS; only opening a shop asks for it. */
  verCode?: string
}

export interface MarketplaceCategory {
  categoryId: Id
  categoryName: string
}

export interface MarketplaceDictionaries {
  identity_type: string[]
  receiver_type: string[]
  sell_type: string[]
}
