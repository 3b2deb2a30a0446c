import type { PreparedMachine } from './routes'
import type { Publishing } from '@/features/publishing/publishing'
import type { ProductPropertyGroup } from '@/records/catalogue'
import type { MediaEntry } from '@/records/media'
import type { AttachedReport } from '@/records/quality'
import type { Sparse } from '@/records/reply'
import type { InboundRequest, MachineKind, MachineModel, MachineProperties } from '@/records/stock'
import { defaultPublishing, publishRequest } from '@/features/publishing/publishing'
import { sentAmount } from '@/utils/common/amounts'
import { now } from '@/utils/common/times'

/** What a machine cost and what it shall bring, in yuan as typed. */
export type Costs = Pick<InboundRequest, 'purchaseAmount' | 'otherCostsAmount' | 'wholesaleAmount' | 'retailAmount'>

export const costFields = ['purchaseAmount', 'otherCostsAmount', 'wholesaleAmount', 'retailAmount'] as const

/** As a form sends them; `unseen` goes out for those that the operator may not see. */
export const sentCosts = (costs: Costs, unseen: '' | '0' = '') =>
  Object.fromEntries(costFields.map(field => [field, sentAmount(costs[field], unseen)])) as unknown as Costs

/** How it was bought. */
export type PurchaseTerms = Pick<InboundRequest, 'paymentStatus' | 'channelId' | 'purchaseTime'> & { channelName: string }

/** Where it lies, which one it is, and what the store says of it. */
export type StockDetails = Pick<InboundRequest, 'shopId' | 'shopName' | 'imeiNoFirst' | 'storeWarranty' | 'innerRemark' | 'machineDescribe'>

/** All that is filled in to book a machine in. */
export interface InboundForm extends Costs, PurchaseTerms, StockDetails {
  kind: MachineKind
  model: MachineModel
  /** By the field of their group; a group that was never touched has none. */
  properties: Record<string, string>
  /** What a lookup has told, for groups without a choice. */
  lookedUp: Partial<MachineProperties>
  publishing: Publishing
  media: MediaEntry[]
  report: AttachedReport | null
}

/** What a form says of a machine's model, whatever its record lacks. */
export const chosenModel = ({ categoryId, categoryName, brandId, brandName, productId, productName }: Sparse<MachineModel>): MachineModel => ({
  categoryId: categoryId ?? '',
  categoryName: categoryName ?? '',
  brandId: brandId ?? undefined,
  brandName: brandName ?? undefined,
  productId: productId ?? undefined,
  productName: productName ?? '',
})

export function newInboundForm(known: PreparedMachine = {}): InboundForm {
  const { memory, color, buyChannel } = known
  return {
    kind: known.machineType ?? 'old',
    model: chosenModel(known),
    properties: {},
    lookedUp: { memory, color, buyChannel },
    shopId: '',
    shopName: '',
    imeiNoFirst: known.imeiNoFirst ?? '',
    storeWarranty: '',
    innerRemark: '',
    machineDescribe: '',
    publishing: defaultPublishing(),
    media: [],
    report: null,
    purchaseAmount: '',
    otherCostsAmount: '',
    wholesaleAmount: '',
    retailAmount: '',
    paymentStatus: '2',
    channelId: '',
    channelName: '',
    purchaseTime: now(),
  }
}

/** What the user has chosen, else what a lookup has told. */
export const propertyOf = ({ properties, lookedUp }: Pick<InboundForm, 'properties' | 'lookedUp'>, key: keyof MachineProperties) =>
  properties[key] ?? lookedUp[key] ?? ''

/** What a quality report repeats of the machine it is about. */
export const storeFactsInReport = (form: Pick<InboundForm, 'model' | 'imeiNoFirst' | 'properties' | 'lookedUp'>) => ({
  ...chosenModel(form.model),
  imei: form.imeiNoFirst,
  color: propertyOf(form, 'color'),
  memory: propertyOf(form, 'memory'),
})

/** The attached report without the photos that have been deleted since. */
export const reportWithPhotos = ({ report, media }: Pick<InboundForm, 'report' | 'media'>) => report && {
  ...report,
  imgList: report.imgList.filter(({ imgUrl }) => media.some(({ url }) => url === imgUrl)),
}

/** `groups` are those that the form shows. */
export function inboundRequest(form: InboundForm, groups: ProductPropertyGroup[]): InboundRequest {
  const { kind, model, properties, lookedUp, publishing, media, report, channelName, ...entries } = form
  return {
    ...entries,
    ...sentCosts(form),
    ...model,
    ...publishRequest(publishing),
    machineType: kind === 'new' ? '2' : '1',
    memory: propertyOf(form, 'memory'),
    color: propertyOf(form, 'color'),
    buyChannel: propertyOf(form, 'buyChannel'),
    fineness: propertyOf(form, 'fineness'),
    guarantee: propertyOf(form, 'guarantee'),
    batteryHealth: propertyOf(form, 'batteryHealth'),
    systemVersion: propertyOf(form, 'systemVersion'),
    machinePropertyList: groups
      .map(({ value }) => ({ propertyKey: value, propertyValue: properties[value] ?? '' }))
      .filter(({ propertyValue }) => propertyValue),
    imageList: media,
    // It may have been written before the last correction.
    orderCheckDetail: report && {
      ...reportWithPhotos(form)!,
      ...storeFactsInReport(form),
      batteryHealth: propertyOf(form, 'batteryHealth'),
      goodsLevel: propertyOf(form, 'fineness'),
    },
  }
}
