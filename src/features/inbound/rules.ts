import type { Costs, InboundForm, StockDetails } from './form'
import type { Rule } from '@/framework'
import type { Id } from '@/records/reply'
import type { MachineKind } from '@/records/stock'
import { amountPattern, percentPattern, wholeAmountPattern } from '@/utils/common/patterns'

/** Such as 17, 17.6 or 17.6.1. */
export const versionPattern = /^\d+(?:\.\d+){0,2}$/

export const propertyRules = (batteryMessage: string): Rule<Pick<InboundForm, 'properties'>>[] => [
  [({ properties: { batteryHealth } }) => !batteryHealth || percentPattern.test(batteryHealth), batteryMessage, 'batteryHealth'],
  [({ properties: { systemVersion } }) => !systemVersion || versionPattern.test(systemVersion), '版本号格式有误', 'systemVersion'],
]

export const shopRule: Rule<StockDetails> = [({ shopName }) => shopName, '请选择门店', 'shopId']

export const purchaseAmountRules: Rule<Costs>[] = [
  [({ purchaseAmount }) => amountPattern.test(purchaseAmount), '请输入正确的入库金额', 'purchaseAmount'],
  [({ purchaseAmount }) => Number(purchaseAmount) <= 1_000_000, '入库金额不能大于100万', 'purchaseAmount'],
]

/** An amount that may be left out, else in whole yuan. */
export const wholeAmountRules = (field: keyof Costs, name: string): Rule<Costs>[] => [
  [costs => !costs[field] || amountPattern.test(costs[field]), `请输入正确的${name}`, field],
  [costs => !costs[field] || wholeAmountPattern.test(costs[field]), `${name}不能大于100万并且只能为整数`, field],
]

/** Of a purchase that is told once more. */
export const purchaseRules: Rule<Costs & StockDetails>[] = [
  ...purchaseAmountRules,
  [({ otherCostsAmount }) => !otherCostsAmount || amountPattern.test(otherCostsAmount), '请输入正确的其他成本', 'otherCostsAmount'],
  [({ otherCostsAmount }) => Number(otherCostsAmount) <= 1_000_000, '其他成本不能大于100万', 'otherCostsAmount'],
  ...wholeAmountRules('wholesaleAmount', '同行金额'),
  ...wholeAmountRules('retailAmount', '零售金额'),
  shopRule,
]

export const mediaRule: Rule<Pick<InboundForm, 'media'>> = [({ media }) => media.every(({ status }) => status === 'success'), '照片/视频未上传完成或上传失败', 'media']

/** What a machine on the marketplace must have. */
interface Offered {
  publishing: { marketplace: boolean }
  model: { productId?: Id | null }
  kind: MachineKind
  properties: { fineness?: string | null }
}

export const marketplaceRules: Rule<Offered>[] = [
  [({ publishing, model }) => !publishing.marketplace || model.productId, '共享至“Zelvo塘”，型号需为系统内置型号，请重新选择', 'productId'],
  [({ publishing, kind, properties }) => !publishing.marketplace || kind === 'new' || properties.fineness, '共享至“Zelvo塘”，成色为必填项，请选择', 'fineness'],
]
