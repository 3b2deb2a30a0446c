import type { CompanyUserInfo } from '@/records/account'
import { sameId } from './ids'

/** What narrows a company user to their own records; `field` carries the user's id in each query. */
export const DataScope = {
  own: { keys: '5', name: '仅本人数据权限', field: 'ownerId' },
  purchased: { keys: '6', name: '仅采购人是本人', field: 'purchaseBy' },
  sold: { keys: '7', name: '仅销售人是本人', field: 'sellBy' },
} as const

/** The fields that a user's data scope adds to a company query; none for a user who may see all. */
export function dataScopeFields({ dataScope, userId }: Partial<CompanyUserInfo>) {
  const scope = Object.values(DataScope).find(({ keys }) => sameId(keys, dataScope))
  return scope ? { [scope.field]: userId } : {}
}
