import type { Rule } from '@/framework'
import type { MachineEntries } from '@/records/baskets'
import type { ProductPropertyGroup } from '@/records/catalogue'
import type { ApiReply, Id } from '@/records/reply'
import { CompanyApi } from '@/service/company-request'
import { amountPattern } from '@/utils/common/patterns'

export const newMachineEntries = (): MachineEntries => ({
  buy_channel: '',
  small_model: '',
  color: '',
  memory: '',
  guarantee: '',
  battery_health: '',
  goodsLevel: '',
  imeiNoFirst: '',
  phoneDescribe: '',
  purchaseMachineNo: '',
  skuExt: '',
  platChildOrderId: '',
  wholesaleAmount: '',
  retailAmount: '',
})

/** What can be said of a machine of this model, its grade last. */
export async function getMachineGroups(productId: Id): Promise<ApiReply<ProductPropertyGroup[]>> {
  const [{ data, ...reply }, grades] = await Promise.all([CompanyApi.getProductPropertyAll(productId), CompanyApi.listPurchaseLevelTypes()])
  return { ...reply, data: [...data, { key: '成色', value: 'goodsLevel', list: grades.rows.map(({ levelTypeName }) => ({ value: levelTypeName })) }] }
}

/** By the fields of the groups. */
export const valuesOf = (entries: MachineEntries) => entries as unknown as Record<string, string>

export const skuNameOf = (groups: readonly ProductPropertyGroup[], entries: MachineEntries) =>
  groups.map(({ value }) => valuesOf(entries)[value] ?? '').join(' ')

/** What a quality report repeats of the machine it is about. */
export const companyFactsInReport = ({ memory, color, goodsLevel, imeiNoFirst: imei }: Pick<MachineEntries, 'memory' | 'color' | 'goodsLevel' | 'imeiNoFirst'>) =>
  ({ memory, color, goodsLevel, imei })

export const imeiRule: Rule<Pick<MachineEntries, 'imeiNoFirst'>> = [({ imeiNoFirst }) => imeiNoFirst.length >= 4, '请输入IMEI', 'imeiNoFirst']

type Prices = Partial<Pick<MachineEntries, 'wholesaleAmount' | 'retailAmount'>>

/** A machine may have none. */
export const machinePriceRules = ([['wholesaleAmount', '同行价'], ['retailAmount', '零售价']] as const).map(([field, name]): Rule<Prices> =>
  [prices => !prices[field] || amountPattern.test(prices[field]), `请输入正确的${name}`, field])
