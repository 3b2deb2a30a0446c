/*
 * Reads a configuration value by its key, and reads and changes the user's settings.
 */
import type { RequestClient } from '../client'
import type { ApiReply } from '@/records/reply'
import type { SysConfigValue, UserSetting } from '@/records/settings'
import { path } from '../path'

export const settingOperations = (request: () => RequestClient) => ({
  getConfigKey: (key: string) =>
    request().get<SysConfigValue>(path`/system/config/configKey/${key}`),
  // `data` may be null, so a caller needs values to fall back on.
  getSettingData: () =>
    request().get<ApiReply<UserSetting | null>>('/erp/user/setting/getSettingData'),
  /** Takes only what changes. */
  updateSetting: (changes: Partial<UserSetting>) =>
    request().post('/erp/user/setting/update', changes),
})
