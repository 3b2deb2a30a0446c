import { useOptions } from '@/composables/useOptions'
import { CompanyApi } from '@/service/company-request'

/** The roles that machines can be handed to: 400 keeper, 500 inspector, 550 repairer. */
export function useTransferRoles() {
  const roles = useOptions(() => CompanyApi.getDictDataByType('erp_transfer_intention'))
  roles.load()
  return roles
}
