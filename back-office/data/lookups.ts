/*
 * Plays a paid lookup service for phone codes and supplies its prices, packages and sample
 * records. resultFor checks a code, takes the known machine or invents one, and writes the facts
 * as text along with the points it costs. logEntry reshapes such a result into a row of the log,
 * and the sample log is made by the same two steps. Results follow from the digits of the code, so
 * asking again names the same model.
 */
import type { SharedTables, StoreTables } from '../table'
import type { LookupLogEntry, LookupPoints, LookupResult, PointsOrder, RechargePackage } from '@/records/lookups'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { svgAddress } from '@/utils/common/addresses'
import { findImei } from '@/utils/common/imei'
import { table } from '../table'
import { models, series } from './catalogue'

declare module '../table' {
  interface SharedTables {
    /** What a dealer has left for paid lookups. */
    points: Table<{ tenantId: Id, score: number }>
    lookups: Table<LookupLogEntry & { tenantId: Id, imei: string }>
  }
  interface StoreTables {
    /** Without a time, it has not been paid. */
    pointsOrders: Table<PointsOrder & { tenantId: Id, score: number, payTime?: string }>
  }
}

const logo = (letter: string, colour: string) => svgAddress(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" rx="12" fill="${colour}"/><text x="24" y="33" text-anchor="middle" font-family="sans-serif" font-size="25" font-weight="700" fill="#fff">${letter}</text></svg>`,
)

/** The last one costs more than the samples have. */
export const lookupPrices = [
  { brand: '苹果', img: logo('苹', '#555B66'), procureApi: 1, baoxiuApi: 1 },
  { brand: '华为', img: logo('华', '#CF0A2C'), procureApi: 2, baoxiuApi: 1 },
  { brand: '小米', img: logo('米', '#FF6900'), procureApi: 2, baoxiuApi: 1 },
  { brand: 'OPPO', img: logo('O', '#0F8A4B'), procureApi: 2, baoxiuApi: 1 },
  { brand: 'vivo', img: logo('v', '#3F5BFF'), procureApi: 2, baoxiuApi: 1 },
  { brand: '荣耀', img: logo('荣', '#1B1F2A'), procureApi: 3, baoxiuApi: 2 },
  { brand: '三星', img: logo('三', '#1428A0'), procureApi: 30, baoxiuApi: 5 },
] satisfies LookupPoints[]

/**
 * Larger packages give more points for the money: 90 buys 100, while 50 buys just 50.
 */
export const rechargePackages: RechargePackage[] = [
  { amount: 10, totalScore: 10 },
  { amount: 50, totalScore: 50 },
  { amount: 90, totalScore: 100 },
  { amount: 170, totalScore: 200 },
  { amount: 400, totalScore: 500 },
  { amount: 750, totalScore: 1000 },
]

export type Identity = Pick<LookupResult, 'categoryName' | 'brand' | 'model' | 'color' | 'memory'>

/** A model of the brand, always the same for the same code. */
function invent(brand: string, code: string): Identity {
  // The catalogue is always a little behind.
  if (code.endsWith('0'))
    return { categoryName: '手机', brand, model: `${brand} 工程机`, color: '黑色', memory: '256G' }
  // The catalogue must hold a phone for each brand that gets here; without one the index is NaN
  // and the next lines throw.
  const ofBrand = models.filter(({ zvBrandName, zvCategoryName }) => zvBrandName === brand && zvCategoryName === '手机')
  // The last six digits pick the model: 401183 among 8 models gives number 7, counted from 0. A
  // code without digits counts as 0.
  const model = ofBrand[Number(code.replace(/\D/g, '').slice(-6)) % ofBrand.length]
  const { color, memory } = series.find(({ zvSeriesId }) => zvSeriesId === model.zvSeriesId)!
  return { categoryName: '手机', brand, model: model.zvProductName, color: color[0], memory: memory[0] }
}

/** What the lookup service tells of a code. `known` is the machine that bears it. */
export function resultFor(brand: string, code: string, ofWarranty: boolean, known?: Identity): LookupResult {
  const apiType = ofWarranty ? 3 : 1
  // A code that isn't recognised costs no points, and this returns before the brand's price is
  // needed.
  if (!findImei([code]))
    return { code: 1, errorMsg: '查询失败，请核对IMEI/序列号', queryParam: code, categoryName: '', brand, model: '', color: '', memory: '', expendScore: 0, apiType }

  const machine = known ?? invent(brand, code)
  // The brand has to be in lookupPrices. The price goes by the brand that was asked for, even if
  // the known machine has another.
  const price = lookupPrices.find(row => row.brand === brand)!
  // The last three digits set the age: 183 means activated 213 days ago and still under warranty,
  // 400 means 430 days and expired.
  const activated = dayjs().subtract(Number(code.replace(/\D/g, '').slice(-3)) + 30, 'day')
  const ends = activated.add(1, 'year')
  // The order here is the order of lines in the text. A code of digits only is labelled as an
  // IMEI, others as a serial number, and empty values show as a dash.
  const facts = {
    型号: `${machine.brand} ${machine.model}`,
    颜色: machine.color,
    内存: machine.memory,
    [/^\d+$/.test(code) ? 'IMEI' : '序列号']: code,
    ...ofWarranty && {
      激活状态: '已激活',
      激活日期: activated.format('YYYY-MM-DD'),
      保修状态: ends.isAfter(dayjs()) ? '保修期内' : '已过保',
      保修到期: ends.format('YYYY-MM-DD'),
      官换机: '否',
    },
  }
  return {
    ...machine,
    code: 0,
    queryParam: code,
    imeiNoFirst: code,
    guarantee: Object.entries(facts).map(([name, value]) => `${name}：${value || '-'}`).join('\n'),
    expendScore: ofWarranty ? price.baoxiuApi : price.procureApi,
    apiType,
  }
}

/**
 * Renames fields for the log. imeiNoFirst is taken out only to keep it from the row, as imei
 * already holds the code.
 */
export function logEntry({ queryParam, expendScore, guarantee, imeiNoFirst, ...result }: LookupResult, time = dayjs()) {
  return { ...result, imei: queryParam, consumeScore: expendScore, returnMsg: guarantee, consumeTime: time.format('YYYY-MM-DD HH:mm:ss') }
}

export const both = (): Partial<SharedTables> => ({
  points: table('tenantId', [1, 2, 3, 4].map(tenantId => ({ tenantId, score: 26 }))),
  // The first ones are too old to be told of.
  lookups: table('id', Array.from({ length: 24 }, (_, at) => {
    // Six of the seven brands take turns; the dear last one never appears.
    const { brand } = lookupPrices[at % 6]
    // Positions 5, 13 and 21 get the short code, 3, 8, 18 and 23 a serial number, and the rest 15
    // digits. Position 13 fits both rules, and the first wins.
    const code = at % 8 === 5 ? '35912' : at % 5 === 3 ? `F9GX${4512 + at * 103}Q6L4` : `35912607${3401183 + at * 20731}`
    // Rows lie 37 hours apart, from 888 hours ago to 37, so higher ids are newer.
    return { id: at + 1, tenantId: 1, ...logEntry(resultFor(brand, code, at % 3 === 0), dayjs().subtract((24 - at) * 37, 'hour')) }
  })),
})

export const store = (): Partial<StoreTables> => ({
  pointsOrders: table('xyOrderNum', [
    { xyOrderNum: '202600000001', tenantId: 1, amount: 50, score: 50, payTime: dayjs().subtract(70, 'day').format('YYYY-MM-DD HH:mm:ss') },
    { xyOrderNum: '202600000002', tenantId: 1, amount: 90, score: 100, payTime: dayjs().subtract(12, 'day').format('YYYY-MM-DD HH:mm:ss') },
  ]),
})
