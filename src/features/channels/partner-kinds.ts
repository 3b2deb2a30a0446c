import type { BusinessType } from '@/records/channels'

/** What differs between a company's suppliers and its customers. */
export interface PartnerKind {
  businessType: BusinessType
  channelType: number
  name: string
  /** How deals with them usually begin. */
  settling: { label: string, hint: string, choices: readonly (readonly [collectionType: string, text: string])[] }
  /** Where the record says what they are. */
  tradeField: 'purchaseReturnChargebackType' | 'sellReturnChargebackType'
  trades: readonly (readonly [trade: number, text: string, tip: string])[]
}

const dealer = [1, '同行贸易', '不生成处理单，适用于同行交易'] as const

export const supplierKind: PartnerKind = {
  businessType: 1,
  channelType: 6,
  name: '供应商',
  settling: {
    label: '默认付款状态',
    hint: '新建采购时选择该供应商会默认选中付款状态',
    choices: [['-1', '不选中'], ['1', '未付款'], ['0', '已付款']],
  },
  tradeField: 'purchaseReturnChargebackType',
  trades: [[0, '平台拍货', '财务要操作处理单，适用于拍机堂、闪回收、小当等拍货平台'], dealer],
}

export const customerKind: PartnerKind = {
  businessType: 2,
  channelType: 100,
  name: '客户',
  settling: {
    label: '默认收款状态',
    hint: '新建出库时选择该客户会默认选中收款状态',
    choices: [['-1', '不选中'], ['1', '未收款'], ['0', '已收款']],
  },
  tradeField: 'sellReturnChargebackType',
  trades: [[0, '平台卖货', '财务要去操作处理单，适用于转转、拍拍、抖音、闲鱼等售卖平台'], dealer],
}
