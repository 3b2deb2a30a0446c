import type { BusinessType } from '@/records/channels'
import type { InventoryQuery } from '@/records/company-stock'
import type { Id } from '@/records/reply'
import { CompanyApi } from '@/service/company-request'
import { useCompanyUserInfoStore } from '@/store/modules/user-info'
import { sameId } from '@/utils/common/ids'

/** The two ways to look at the stock. The one by model can't be narrowed as far. */
export type StockView = 'machines' | 'models'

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
const toOptions = <Row extends object>(rows: Row[] | null, idField: keyof Row, nameField: keyof Row): Option[] =>
  (rows ?? []).filter(row => row[nameField]).map(row => ({ id: row[idField] as Id, name: row[nameField] as string }))

/** A company's people; who may see only machines that are theirs in this way finds only themselves. */
export async function staffOptions(scope: { keys: string }) {
  const { dataScope, userId } = useCompanyUserInfoStore().userInfo
  const staff = toOptions((await CompanyApi.getUserInfoByRoleKeys()).data, 'userId', 'userName')
  return dataScope === scope.keys ? staff.filter(({ id }) => sameId(id, userId)) : [anyOption, ...staff]
}

export const channelOptions = async (businessType: BusinessType) =>
  [anyOption, ...toOptions((await CompanyApi.listChannels({ businessType })).data, 'channelId', 'channelName')]

export type SingleChoiceType = 'machineStatus' | 'provider' | 'users'
export type SingleChoices = Record<SingleChoiceType, Option>

/** A query's fields for the choices; those of any are left out. */
export function singleChoiceFields(view: StockView, { machineStatus, provider, users }: SingleChoices): InventoryQuery {
  const status = Number(machineStatus.id) || undefined
  const supplier = provider.id || undefined
  return {
    status,
    purchaseChannelId: supplier,
    ownerId: users.id || undefined,
    ...view === 'machines' && { statusList: status ? [status] : undefined, channelId: supplier },
  }
}

/** What a head says: the choice, or what there is to choose. */
export function headText(name: string, chosen: Option, short: boolean) {
  if (chosen.name === anyOption.name)
    return name
  return short && chosen.name.length > 2 ? `${chosen.name.slice(0, 2)}...` : chosen.name
}
