/*
 * Supplies the sample mini-shops, with pictures drawn as SVG in the code, so that no image files
 * are needed. `store` returns one complete shop and an empty table of share settings; `company`
 * returns a complete shop for tenant 1 and a bare one for tenant 2. The complete ones share the
 * position, the trading hours and the WeChat picture defined once above them.
 */
import type { CompanyTables, SharedTables, StoreTables } from '../table'
import type { ShopProfile } from '@/records/mini-shop'
import type { Id } from '@/records/reply'
import { svgAddress } from '@/utils/common/addresses'
import { table } from '../table'
import { cities } from './location'

declare module '../table' {
  interface SharedTables {
    /** The mini-shops that dealers have set up. */
    miniShops: Table<ShopProfile & { tenantId: Id }>
  }

  interface StoreTables {
    /** What stores have changed. */
    shareSettings: Table<{ id: Id, tenantId: Id, settingId: Id, settingsStatus: number }>
  }
}

/**
 * `text` goes into the markup as it is, so it must hold no `<` or `&`. The gradient runs from
 * `from` at the top left to `to` at the bottom right, behind two translucent phone shapes.
 */
const picture = (text: string, from: string, to: string) => svgAddress(
  `<svg xmlns="http://www.w3.org/2000/svg" width="1400" height="788" font-family="sans-serif"><defs><linearGradient id="a" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs><rect width="1400" height="788" fill="url(#a)"/><g fill="#fff3" stroke="#fff" stroke-width="6"><rect x="930" y="150" width="210" height="430" rx="34"/><rect x="1080" y="220" width="210" height="430" rx="34"/></g><text x="110" y="420" font-size="92" font-weight="700" fill="#fff">${text}</text></svg>`,
)

const wechatCode = svgAddress(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" width="400" height="400" font-family="sans-serif"><rect width="100" height="100" fill="#fff"/><g fill="none" stroke="#07C160" stroke-width="8"><path d="M14 14h18v18H14zM68 14h18v18H68zM14 68h18v18H14z"/></g><text x="50" y="56" font-size="14" text-anchor="middle" fill="#07C160">微信</text></svg>',
)

const { latitude, longitude } = cities[0]
const hours = { tradeStartTime: '09:30', tradeEndTime: '21:00' }

/** A store that has just opened has none. */
export function store(): Partial<StoreTables & SharedTables> {
  return {
    shareSettings: table('id', []),
    miniShops: table('id', [{
      id: 1,
      tenantId: 1,
      storeName: '华强手机店',
      addressDetailed: '广东省深圳市福田区华强北路1002号赛格电子市场',
      address: '二楼B218',
      latitude,
      longitude,
      phone: '13800138000',
      weChatCode: wechatCode,
      ...hours,
      imageLists: [picture('品质二手 放心选购', '#E9A23B', '#B9542B'), picture('当天回收 当天付款', '#3C8D7C', '#1F4E5F')],
    }]),
  }
}

export function company(): Partial<CompanyTables & SharedTables> {
  // Tenant 2's shop has no more than a name and a phone number, which gives screens a profile
  // without address, hours or pictures to cope with.
  return {
    miniShops: table('id', [
      {
        id: 1,
        tenantId: 1,
        storeName: '鹏城数码优选',
        addressDetailed: '广东省深圳市福田区振华路100号高科德电子市场',
        address: '三楼3C05',
        latitude,
        longitude,
        phone: '13900139000',
        weChatCode: wechatCode,
        ...hours,
        imageLists: [picture('同行批发 一台起拿', '#2E7BD6', '#173F7A')],
      },
      { id: 2, tenantId: 2, storeName: '小陈二手机行', phone: '13900139004' },
    ]),
  }
}
