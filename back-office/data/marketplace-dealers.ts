/*
 * Makes up dealers in several cities and what they offer. Dealers are built from names and cities,
 * offers from the shared sample machines with their quality reports, and dealerId joins the two
 * tables.
 */
import type { Offer } from '../mini-shop'
import type { StoreTables } from '../table'
import type { MarketplaceShop } from '@/records/marketplace'
import type { QualityReport } from '@/records/quality'
import type { Id } from '@/records/reply'
import { storeOffer } from '../mini-shop'
import { ago } from '../sample-time'
import { table } from '../table'
import { cities } from './location'
import { sampleShop } from './marketplace'
import { store as reportSamples } from './quality'
import { sampleMachines } from './stock'

declare module '../table' {
  interface StoreTables {
    /** Dealers of all cities, who use no phone of the demo. Both editions find what they offer. */
    dealers: Table<MarketplaceShop & { id: Id }>
    dealerOffers: Table<{ id: Id, dealerId: Id, since: string, offer: Offer, report: QualityReport | null }>
  }
}

/**
 * The order has to follow cities, since a dealer takes the city at its own position. The ninth
 * starts over with the first city.
 */
const dealerNames: [shopName: string, addressDetailed: string][] = [
  ['明通靓机行', '广东省深圳市福田区华强北路2070号明通数码城'],
  ['广州大沙头二手机', '广东省广州市越秀区沿江东路466号海印电器城'],
  ['中关村老赵数码', '北京市海淀区中关村大街18号科贸电子城'],
  ['不夜城通讯', '上海市静安区天目西路188号不夜城手机市场'],
  ['西湖数码回收', '浙江省杭州市西湖区文三路398号颐高数码'],
  ['蓉城优品手机', '四川省成都市武侯区人民南路四段1号数码广场'],
  ['光谷二手机行', '湖北省武汉市洪山区珞喻路456号光谷电脑城'],
  ['雁塔手机批发', '陕西省西安市雁塔区雁塔北路8号百脑汇'],
  ['龙岗靓机批发', '广东省深圳市龙岗区龙翔大道7188号万科广场'],
]

/**
 * Nine dealers with five each use the first 45 sample machines.
 */
const perDealer = 5

/** One doesn't show its shop. */
const sampleDealers = () => dealerNames.map(([shopName, addressDetailed], at) => ({
  ...sampleShop(at + 1, cities[at % cities.length], { shopName, addressDetailed, phoneNumber: `1370000${1001 + at * 37}`, wechatUrl: `zelvo_dealer${at + 1}` }),
  shopStatus: at === 4 ? 2 : 1,
}))

function sampleOffers() {
  const reports = reportSamples().reports!
  // Machines are dealt out in turn, so positions 0 and 9 both go to dealer 1. The IMEI gets 86 as
  // its first two digits, and an empty one stays empty. Without a wholesale amount the offer asks
  // 150 above purchase. Reports are still found by the original machineId.
  return sampleMachines().slice(0, dealerNames.length * perDealer).map((machine, at) => ({
    id: 900101 + at * 11,
    dealerId: at % dealerNames.length + 1,
    since: ago(at % 6, at * 7),
    offer: storeOffer({ ...machine, imeiNoFirst: machine.imeiNoFirst && `86${machine.imeiNoFirst.slice(2)}`, wholesaleAmount: Number(machine.wholesaleAmount) || Number(machine.purchaseAmount) + 150 }),
    report: reports.find(machine.machineId) ?? null,
  }))
}

export const store = (): Partial<StoreTables> => ({
  dealers: table('id', sampleDealers()),
  dealerOffers: table('id', sampleOffers()),
})
