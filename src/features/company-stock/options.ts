import type { BusinessType } from '@/records/channels'
import type { Id } from '@/records/reply'
import { CompanyApi } from '@/service/company-request'
import { useCompanyUserInfoStore } from '@/store/modules/user-info'
import { sameId } from '@/utils/common/ids'

/** What a list offers to choose. */
export interface Option {
  /** '' is any. */
  id: Id
  name: string
}

export const anyOption: Option = { id: '', name: '全部' }

/** Where nothing is chosen, the first row stands for it. */
export const isChosen = (chosen: unknown, { id }: Option, place: number) =>
  chosen === undefined || chosen === '' ? place === 0 : String(chosen) === String(id)

/** Nobody can choose what has no name. */
const toOptions = <Row extends object>(rows: Row[], idField: keyof Row, nameField: keyof Row): Option[] =>
  rows.filter(row => row[nameField]).map(row => ({ id: row[idField] as Id, name: row[nameField] as string }))

/** A company's people; who may see only machines that are theirs in this way finds only themselves. */
export async function staffOptions(scope: { keys: string }) {
  const { dataScope, userId } = useCompanyUserInfoStore().userInfo
  const staff = toOptions((await CompanyApi.getUserInfoByRoleKeys()).data, 'userId', 'userName')
  return sameId(dataScope, scope.keys) ? staff.filter(({ id }) => sameId(id, userId)) : [anyOption, ...staff]
}

/** A company's suppliers (1) or customers (2). */
export const partnerOptions = async (businessType: BusinessType) =>
  [anyOption, ...toOptions((await CompanyApi.listChannels({ businessType })).data, 'channelId', 'channelName')]
