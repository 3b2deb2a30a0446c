import type { RequestClient } from '../client'
import type { ShopProfile } from '@/records/mini-shop'
import type { PrintTemplateForm } from '@/records/printing'
import type { ApiReply, Id } from '@/records/reply'
import type { Banner, SysConfigValue, UserSetting } from '@/records/settings'
import { path } from '../path'

export const settingOperations = (request: () => RequestClient) => ({
  getConfigKey: (key: string) =>
    request().get<SysConfigValue>(path`/system/config/configKey/${key}`),
  listBanners: (type: number) =>
    request().list<Banner>(path`/system/sysBannerInfo/list?type=${type}`),
  getSettingData: () =>
    request().get<ApiReply<UserSetting | null>>('/erp/user/setting/getSettingData'),
  /** Takes only what changes. */
  updateSetting: (changes: Partial<UserSetting>) =>
    request().post('/erp/user/setting/update', changes),
  /** The profile of one's own mini-shop; empty while there is none. */
  getMallStoreInfo: () =>
    request().get<ApiReply<ShopProfile | null>>('/erp/store/getList'),
  /** What everybody may know of a shared mini-shop. */
  getStoreVO: (query: { tenantId: Id }) =>
    request().get<ApiReply<ShopProfile | null>>('/erp/api/store/getStoreVO', { params: query, custom: { hideToken: true } }),
  insertOrUpdatePrintTemplate: (template: PrintTemplateForm) =>
    request().post('/erp/print/insertOrUpdate', template, { seenIn: '打印模板' }),
  deletePrintTemplate: (printTemplateId: Id) =>
    request().delete(path`/erp/print/del/${printTemplateId}`),
})
