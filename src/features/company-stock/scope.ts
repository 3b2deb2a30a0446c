import type { CompanyUserInfo } from '@/records/account'
import { DataScope } from '@/utils/common/data-scope'
import { sameId } from '@/utils/common/ids'

/** Instead of `dataScopeFields` where a machine may still wait for its seller: only who sees nothing but what they hold is kept to it. */
export const holderFields = ({ dataScope, userId }: Partial<CompanyUserInfo>) =>
  sameId(dataScope, DataScope.own.keys) ? { ownerId: userId } : {}
