import type { ApiReply, Id } from './reply'

/** What a user has chosen on several screens. */
export interface UserSetting {
  /** What billing begins with: 1 used machines, 2 new ones, 3 accessories; none when the user has no default. */
  purchaseType?: number | null
  /** How many columns the shop window has. */
  shopShow?: number | null
  /** How the mini-shop begins. */
  shopStyle?: number | null
  inventoryShopId?: Id | null
  statisticsShopId?: Id | null
  sellShopId?: Id | null
  /** 1: told of new machines that fit a subscription. */
  zvtSubscribeFlag?: number | null
}

/** `msg` holds the value as text. */
export type SysConfigValue = ApiReply

export interface Banner {
  bannerMainImg: string
  bannerUrl?: string | null
}

export type DictType = 'erp_order_status' | 'erp_transfer_intention' | 'erp_check_result' | 'erp_repair_result'

export interface DictEntry {
  dictLabel: string
  dictValue: string
  dictSort: number
}

export type ExportRequest
  = | { exportType: 1, startTime: string, endTime: string } // accessory sales
    | { exportType: '2', startTime: string, endTime: string } // repair orders
    | { exportType: 3, stocktakingId: Id }
