import type { MediaEntry } from './media'
import type { Id } from './reply'

/** Who a shared shop, machine or poster is for: dealers see peer prices, customers retail prices. */
export type ShareAudience = 'peer' | 'customer'

/** The profile of a dealer's mini-shop, the same in both editions. What was never filled in is empty or null. */
export interface ShopProfile {
  /** Absent until the first save. */
  id?: Id
  storeName?: string | null
  /** The place chosen, as text. */
  addressDetailed?: string | null
  /** What the dealer adds to it, such as the number of the stand. */
  address?: string | null
  /** GCJ-02; 0 until a place is chosen. */
  longitude?: Id | null
  latitude?: Id | null
  phone?: string | null
  /** The picture of a WeChat QR code. */
  weChatCode?: string | null
  /** "HH:mm" */
  tradeStartTime?: string | null
  tradeEndTime?: string | null
  /** Addresses of the shop's pictures, at most five. */
  imageLists?: string[] | null

  // What the back office adds:
  tenantId?: Id
  /** The logo in the middle of the shop's QR code. */
  qrCodeUrl?: string | null
  storeLogo?: string | null
  /** How many machines were listed lately. */
  machineNum?: number | null
}

/** The form of the profile as it is saved. The two addresses have their names from the profile. */
export interface ShopProfileForm extends Pick<ShopProfile, 'id'> {
  storeName: string
  addressDetailed: string
  address: string
  detailAddress: string
  longitude: number
  latitude: number
  phone: string
  tradeStartTime: string
  tradeEndTime: string
  imageLists: string[]
  weChatCode: string
  fileList: MediaEntry[]
  weChatCodeFileList: MediaEntry[]
}

/** What one audience of a shared shop may do there. */
export interface ShareSettingGroup {
  name: string
  list?: ShareSetting[] | null
}

export interface ShareSetting {
  id: Id
  settingsName: string
  /** 1 allowed, 0 not. */
  settingsStatus: Id
}
