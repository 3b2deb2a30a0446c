/*
 * Answers configuration values, banners and each user's own settings, for which defaults stand in
 * until the user first saves some.
 */
import type { Operations } from '../operation'
import type { UserSetting } from '@/records/settings'
import { ok } from '../reply'

/**
 * Also fills the gaps when a first save brings only some of the fields.
 */
const initial: UserSetting = { purchaseType: 1, shopShow: 3, shopStyle: 1, inventoryShopId: '', statisticsShopId: '', sellShopId: '' }

export const both: Operations = {
  'GET /system/config/configKey/:key': ({ all, params }) => ok(null, { msg: all.configuration.find(params.key)?.configValue ?? '' }),
  'GET /system/sysBannerInfo/list': ({ all, query }) => ok(all.banners.filter(({ type }) => String(type) === query.type)),
  'GET /erp/user/setting/getSettingData': ({ all, user: { userId } }) => ok(all.settings.find(userId) ?? { ...initial, userId }),
  'POST /erp/user/setting/update': ({ all, user: { userId }, body }) => {
    // userId comes last, so one in the body can't redirect the change to another user. An update
    // that touches no row means nothing was saved yet.
    const changes = { ...body, userId }
    if (all.settings.update(userId, changes).length === 0)
      all.settings.insert({ ...initial, ...changes })
    return ok()
  },
}
