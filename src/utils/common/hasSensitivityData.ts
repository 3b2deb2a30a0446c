import type { SensitiveField } from '@/records/account'
import { useCompanyUserInfoStore } from '@/store/modules/user-info'
import { holdsAny } from './permission'

/** Whether a company operator may see a figure. */
export const hasSensitivityData = (keys: SensitiveField[]) =>
  holdsAny(keys, useCompanyUserInfoStore().userDataPermissions, `hasSensitivityData="['xxxxx','xxxxx']"`)
