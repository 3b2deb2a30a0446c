/*
 * Keeps the profile of a dealer's mini shop, the sharing settings of stores and the short links to
 * pages. A profile is stored with its editable fields alone; logo, code picture and machine count
 * are added on each read from the users and machines of the tenant. Sharing settings have fixed
 * names and defaults, and a stored row exists only for what was saved.
 */
import type { Call, Operations } from '../operation'
import type { ShareSetting, ShareSettingGroup, ShopProfile } from '@/records/mini-shop'
import type { Id } from '@/records/reply'
import { sameId } from '@/utils/common/ids'
import { companyOffer, newIn, storeOffer } from '../mini-shop'
import { ok } from '../reply'

/** A dealer's logo is the picture of whoever has opened the business. */
function profileOf({ all, edition, editions }: Call, tenantId: Id): ShopProfile | null {
  const shop = all.miniShops.find({ tenantId })
  if (!shop)
    return null
  // Takes the tenant's first user in stored order. A tenant with a shop must have at least one
  // user, or this line throws.
  const { avatar } = [...all.users.rows].find(user => sameId(user.tenantId, tenantId))!
  // The edition of the call decides whose machines are counted, as each has its own way of making
  // offers.
  const offers = edition === 'store'
    ? editions.store.machines.of(tenantId).rows.map(storeOffer)
    : editions.company.machines.of(tenantId).rows.map(companyOffer)
  return { ...shop, qrCodeUrl: avatar, storeLogo: avatar, machineNum: newIn(offers) }
}

/**
 * The path is hashed, so the same path gives the same link. The remainder keeps the code within
 * six base-36 characters: "a" gives 7 * 31 + 97 = 314, written as 8q.
 */
const shareLink = (path: string) => `https://wxaurl.example/${Array.from(path).reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 36 ** 6, 7).toString(36)}`

export const both: Operations = {
  'GET /erp/store/getList': call => ok(profileOf(call, call.user.tenantId)),
  'GET /erp/api/store/getStoreVO': call => ok(profileOf(call, call.query.tenantId)),
  'POST /erp/store/insertOrUpdate': ({ own, body }) => {
    const { storeName, addressDetailed, address, longitude, latitude, phone, weChatCode, tradeStartTime, tradeEndTime, imageLists }: ShopProfile = body
    // Fields are picked one by one so that the computed ones, which a client may send back with
    // the profile, aren't stored.
    const profile = { storeName, addressDetailed, address, longitude, latitude, phone, weChatCode, tradeStartTime, tradeEndTime, imageLists }
    const [shop] = own.miniShops.rows
    if (shop)
      Object.assign(shop, profile)
    else
      own.miniShops.insert(profile)
    return ok()
  },
}

/** By audience. The third and sixth are off until a store allows them. */
const shareSettings = Object.entries({
  同行: ['可查看机器的IMEI', '可查看质检报告', '可保存机器图片'],
  顾客: ['可查看质检报告', '可联系店铺', '可查看机器的IMEI'],
})

function settingsOf({ own }: Call<'store'>): ShareSettingGroup[] {
  return shareSettings.map(([name, names], group) => ({
    name,
    list: names.map((settingsName, at): ShareSetting => {
      // Ids run on across the groups, 1 to 3 and 4 to 6: the last of the second group is 1 * 3 + 2
      // + 1 = 6. This needs groups of equal length, and saved choices depend on the order of the
      // names.
      const id = group * names.length + at + 1
      return { id, settingsName, settingsStatus: own.shareSettings.find({ settingId: id })?.settingsStatus ?? (at < 2 ? 1 : 0) }
    }),
  }))
}

export const store: Operations<'store'> = {
  'GET /erp/share/getList': call => ok(settingsOf(call)),
  'POST /erp/share/save': ({ own, body }) => {
    for (const { id, settingsStatus } of body as ShareSetting[]) {
      // Removing first keeps one row per setting; settings that aren't in the request stay as they
      // were.
      own.shareSettings.remove({ settingId: id })
      own.shareSettings.insert({ settingId: id, settingsStatus: Number(settingsStatus) })
    }
    return ok()
  },
  'GET /third/api/common/miniapp/getShortLink': ({ query }) => ok(shareLink(query.path)),
}

export const company: Operations<'company'> = {
  /** 1: nothing set yet, 2: set up. */
  'GET /erp/store/checkStore': ({ own }) => ok(own.miniShops.rows.length ? 2 : 1),
  'GET /erp/api/common/miniapp/getShortLink': ({ query }) => ok(shareLink(query.path)),
}
