import type { CompanyTables } from '../table'
import type { CompanyMachineRecord } from './company-stock'
import type { PaipaiCheckAnswer, PaipaiCheckGroup, PaipaiImage, PaipaiImages, PaipaiReleaseRequest, PaipaiSpecField, PaipaiSpecItem, PaipaiStatus } from '@/records/paipai'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { sameId } from '@/utils/common/ids'
import { table } from '../table'
import { buyChannels, finenessNames, models, series } from './catalogue'
import { companyMachines } from './company-stock'
import { companyPhones, paipaiSales } from './sold-samples'
import { phonePicture } from './stock'

/** What was sent, and what has become of it. */
export interface PaipaiListingRecord extends Omit<PaipaiReleaseRequest, 'price' | 'costPrice' | keyof PaipaiImages>, Record<keyof PaipaiImages, PaipaiImage[]> {
  tenantId: Id
  status: PaipaiStatus
  price: number
  /** When it was last put on sale. */
  releaseTime: string
  /** The buyer has the machine. */
  received?: boolean
  /** How many buyers have given it up. */
  cancelled: number
  log: { operateTime: string, operateBy: string | null, operateContent: string }[]
}

declare module '../table' {
  interface CompanyTables {
    /** Of companies with a Paipai shop of their own, one a machine. */
    paipaiListings: Table<PaipaiListingRecord>
  }
}

/** Paipai doesn't take every model. */
const refused = ['X100 Pro', 'Redmi K70']

/** Writes memory in its own way where there are two kinds. */
const inItsWords = (memory: string) => memory.includes('+') ? memory.replaceAll('G', 'GB') : memory

/** What Paipai asks of a model; nothing where it doesn't take it. */
export function specItemsOf(productId: Id): PaipaiSpecItem[] {
  const model = models.find(({ zvProductId }) => sameId(zvProductId, productId))
  if (!model || model.zvCategoryName !== '手机' || refused.includes(model.zvProductName))
    return []
  const { memory, color } = series.find(({ zvSeriesId }) => zvSeriesId === model.zvSeriesId)!
  const item = (key: string, value: PaipaiSpecField, options: string[]) => ({ key, value, list: options.map(attrValueName => ({ attrValueName })) })
  return [
    item('内存', 'platMemory', memory.map(inItsWords)),
    item('颜色', 'platColor', color),
    item('购买渠道', 'platBuyChannel', buyChannels),
    item('网络制式', 'platNetWork', ['全网通', '双卡全网通', '移动版', '无5G']),
    item('成色', 'platFineness', finenessNames),
  ]
}

/** After each name the answers; those of the third and fourth level are defects. */
const checkItems: Record<string, Record<string, [name: string, level: number][]>> = {
  外观检测: {
    屏幕外观: [['无划痕', 1], ['细微划痕', 3], ['明显划痕', 3], ['碎裂', 4]],
    边框背板: [['完好', 1], ['轻微磕碰', 3], ['明显磕碰掉漆', 3], ['变形', 4]],
  },
  屏幕检测: {
    屏幕显示: [['显示正常', 1], ['轻微老化', 3], ['亮点、坏点', 3], ['显示异常', 4]],
    触摸功能: [['正常', 1], ['触摸异常', 4]],
  },
  功能检测: {
    通话: [['正常', 1], ['异常', 4]],
    摄像头: [['拍照正常', 1], ['拍照有斑', 3], ['无法拍照', 4]],
    指纹与面容: [['正常', 1], ['异常', 4]],
    充电: [['正常', 1], ['异常', 4]],
    电池健康度: [['90%以上', 2], ['80%至90%', 2], ['低于80%', 3]],
  },
  拆修检测: {
    维修情况: [['无拆修', 1], ['更换过电池', 3], ['更换过屏幕', 3], ['主板维修', 4]],
  },
}

let lastId = 100
/** Paipai's quality report asks the same of every phone. */
export const checkGroups = Object.entries(checkItems).map(([groupName, items]): PaipaiCheckGroup => ({
  groupId: ++lastId,
  groupName,
  inspectAttrList: Object.entries(items).map(([attrName, answers]) => ({
    attrId: ++lastId,
    attrName,
    attrValueList: answers.map(([attrValueName, attrValueLevel]) => ({ attrValueId: ++lastId, attrValueName, attrValueLevel })),
  })),
}))

const usualAnswers = checkGroups.map(({ groupId, inspectAttrList }): PaipaiCheckAnswer => ({
  groupId,
  inspectAttrList: inspectAttrList.map(({ attrId, attrValueList }) => ({ attrId, attrValueList: attrValueList.slice(0, 1) })),
}))

export const paipaiImage = (imageUrl: string, at: number): PaipaiImage =>
  ({ imageName: `image-${at + 1}.jpg`, imageUrl, platUrl: `https://images.paipai.example/${at + 1}.jpg` })

/** One that came to its state by the usual road, the last step when the machine was sold, or so many days ago. */
function listingOf(machine: CompanyMachineRecord, status: PaipaiStatus, days: number): PaipaiListingRecord {
  const { tenantId, orderId, productId, productName, pjtMemory, pjtColor, pjtVersion, pjtNet, purchaseGoodsLevel, purchaseAmount, sellOrderAmount } = machine
  const end = dayjs(machine.sellTime || dayjs().subtract(days, 'day').subtract(20, 'minute'))
  const roads: Record<PaipaiStatus, string[]> = { 1: [], 3: ['下架'], 5: ['买家下单'], 2: ['买家下单', '已发货'] }
  const steps = ['发布商品', ...roads[status]]
  const price = Number(sellOrderAmount) || Math.round(Number(purchaseAmount) * 0.116) * 10
  const log = steps.map((operateContent, at) => ({
    operateTime: end.subtract(7 * (steps.length - 1 - at), 'hour').format('YYYY-MM-DD HH:mm:ss'),
    operateBy: operateContent === '买家下单' ? null : '王建国',
    operateContent,
  }))
  return {
    tenantId,
    orderId,
    productId: productId!,
    productName,
    pjtMemory: inItsWords(pjtMemory),
    pjtColor,
    platBuyChannel: pjtVersion,
    platNetWork: pjtNet,
    platFineness: purchaseGoodsLevel || '充新',
    price,
    salePrice: price - 50,
    appearanceImg: [0, -24, 18].map(turn => phonePicture(pjtColor, turn)).map(paipaiImage),
    reportImg: [],
    childrenGroupList: usualAnswers,
    status,
    received: status === 2 && dayjs().diff(end, 'day') > 3,
    cancelled: 0,
    releaseTime: log[0].operateTime,
    log,
  }
}

export function company(): Partial<CompanyTables> {
  const machines = companyMachines()
  // Other samples sell the first ones elsewhere.
  const phones = companyPhones(machines).inStock.slice(33).filter(({ productId }) => specItemsOf(productId!).length)
  return {
    paipaiListings: table('orderId', [
      ...phones.slice(0, 14).map((phone, at) => listingOf(phone, 1, at)),
      ...phones.slice(14, 17).map((phone, at) => listingOf(phone, 3, at)),
      listingOf(phones[17], 5, 0),
      ...paipaiSales(machines).map(machine => listingOf(machine, 2, 0)),
    ]),
  }
}
