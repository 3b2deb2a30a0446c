import type { SellingChannel } from './channel-checks'
import type { InboundRequest } from '@/records/stock'
import { storage } from '@/platform/storage'

/** Where a new machine is offered right away. */
export type Publishing = Record<SellingChannel, boolean>

/** What each machine begins with is kept on the phone. */
export const defaultKeys: Record<SellingChannel, string> = {
  miniShop: 'storage_mall_switch_key',
  marketplace: 'storage_findgoods_switch_key',
  xianyu: 'storage_xianyu_switch_key',
  coSelling: 'storage_ele_switch_key',
}

export const defaultPublishing = () =>
  Object.fromEntries(Object.entries(defaultKeys).map(([channel, key]) => [channel, !!storage.get(key)])) as Publishing

export const publishRequest = ({ miniShop, marketplace, xianyu, coSelling }: Publishing) => ({
  storeMallFlag: miniShop ? '2' : '1',
  isAddZvt: marketplace,
  isCosell: xianyu,
  switchSyncSell: coSelling ? '1' : '0',
} satisfies Partial<InboundRequest>)
