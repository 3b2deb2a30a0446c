/*
 * Carries a machine's listing on several platforms at once from review to withdrawal, for stores
 * and companies alike. `listedMachine` first brings the machines of both editions to one shape,
 * from which reports, list rows and reference prices are built. Publishing is checked against the
 * stock, the open platforms and the listing's present status before anything is written. `publish`
 * and `takeOff` then go through `bring`, which sets the status of the listing and its lines and
 * writes the journal, while price changes and revocations write to the journal directly. Listings
 * are kept in `own`, the journal in `all`.
 */
import type { Colleague } from './company-stock'
import type { ListingRecord } from './data/co-selling'
import type { Clerk } from './machines'
import type { Call } from './operation'
import type { ListingPushRequest, ListingReport, ListingStatus, PlatformPriceLine, PlatformType, WholeListing } from '@/records/co-selling'
import type { Amount } from '@/records/money'
import type { AttachedReport, QualityReport } from '@/records/quality'
import type { Id } from '@/records/reply'
import { platformOf } from '@/features/co-selling/platforms'
import { defaultAnswers } from '@/features/quality/answers'
import { fillSlots, isFilled } from '@/features/quality/photo-slots'
import { sameId } from '@/utils/common/ids'
import { now } from '@/utils/common/times'
import { mask, sum } from './amounts'
import { companyMachineOf, isInStock } from './company-stock'
import { steps } from './data/co-selling'
import { photoSlots } from './data/quality-templates'
import { inState } from './data/xianyu'
import { everMachine, isClerk, rowOf } from './machines'
import { savedReport, templateOf } from './quality'
import { refuse } from './reply'

/** A machine by the names that reports and listings have for it. */
export function listedMachine(call: Call, machineId: Id) {
  if (isClerk(call)) {
    const machine = everMachine(call, machineId)
    const row = rowOf(call, machine)
    // For `inStock` the status alone doesn't do: a record found among the deleted machines must
    // not count, whatever its status says, so the machine has to be in `own.machines` too.
    return {
      row,
      inStock: machine.machineStatus === 2 && call.own.machines.some(machineId),
      cost: row.totalCostNot!,
      photos: machine.imageList.filter(({ type }) => type !== 'video').map(({ url }) => url),
      grade: machine.fineness,
      said: { memory: machine.memory, color: machine.color, batteryHealth: machine.batteryHealth, pjtVersion: machine.systemVersion, pjtNet: '', pjtGuarantee: machine.guarantee },
    }
  }
  // A call that isn't a clerk's is taken for a company's. Both branches return the same keys,
  // since `listingReportOf` reads them without asking which edition it has.
  const machine = (call as Colleague).own.machines.get(machineId)
  const row = companyMachineOf(call as Colleague, machine)
  return {
    row,
    inStock: isInStock(machine),
    cost: Number(row.totalCost),
    photos: machine.images,
    grade: machine.purchaseGoodsLevel,
    said: { memory: machine.pjtMemory, color: machine.pjtColor, batteryHealth: String(machine.battery_health ?? ''), pjtVersion: machine.pjtVersion, pjtNet: machine.pjtNet, pjtGuarantee: machine.pjtGuarantee },
  }
}

/** Of whoever hasn't been inspected: everything is in order. */
function usualReport({ own }: Call, { row, photos, grade, said }: ReturnType<typeof listedMachine>): QualityReport {
  const template = own.checkTemplates.find(({ categoryId, templateType }) => sameId(categoryId, row.categoryId) && templateType === 0)
  const slots = fillSlots(photoSlots(row.categoryId!), photos.map(imgUrl => ({ imgUrl })))
  return savedReport({
    templateId: template?.templateId ?? '',
    templateType: 0,
    templateSimple: 0,
    goodsLevel: grade,
    reportList: template ? defaultAnswers(templateOf(template, said.batteryHealth)) : [],
    imgList: slots.filter(isFilled) as AttachedReport['imgList'],
  })
}

/** The report of a listing: its own, that of the machine, or the usual one. */
export function listingReportOf(call: Call, { machineId, report }: Pick<ListingRecord, 'machineId' | 'report'>): ListingReport {
  const machine = listedMachine(call, machineId)
  const { row: { categoryId, categoryName, brandId, brandName, productId, productName, imeiNoFirst, retailAmount, wholesaleAmount }, said, cost } = machine
  const described = { categoryId, categoryName, brandId, brandName, productId, productName, ...said, imei: imeiNoFirst }
  const saved = report ?? call.own.reports.find(machineId) ?? usualReport(call, machine)
  return {
    ...described,
    ...saved,
    netWork: saved.pjtNet ?? said.pjtNet,
    buyChannel: saved.pjtGuarantee ?? said.pjtGuarantee,
    purchaseGoodsLevel: saved.zvFineness ?? machine.grade,
    totalCost: cost,
    retailAmount,
    wholesaleAmount,
  } as ListingReport
}

/** What a platform keeps of a price. */
const charges: Record<PlatformType, number> = { 1: 0.06, 2: 0.05, 3: 0.04, 4: 0.016, 5: 0.016, 6: 0.02, 7: 0.05 }

export function quote({ platType, retailAmount, totalCost }: Pick<PlatformPriceLine, 'platType' | 'retailAmount' | 'totalCost'>) {
  // On platform 1, which keeps 0.06, a price of 1000 leaves 940, and a cost of 800 then makes a
  // profit of 140. An empty cost gives null and a masked one stays masked.
  const receivedPrice = sum([retailAmount, -Number(retailAmount) * charges[platType]])
  // Who may not see the cost doesn't tell it either.
  const profitAmount = totalCost === '' ? null : totalCost === mask ? mask : sum([receivedPrice, -Number(totalCost)])
  return { platType, receivedPrice, profitAmount }
}

/** Both of Xianyu's platforms open at once. */
export const openPlatforms = ({ own }: Call) => own.platformRegistrations.filter({ dataStatus: 2 })
  .flatMap(({ platType }) => platType === 4 ? [4, 5] : platType)
  .toSorted() as PlatformPriceLine['platType'][]

/** As lists show it. */
export function listingOf(call: Call, listing: ListingRecord) {
  // `reason` is one field for two meanings: status 3 shows it as the delisting reason, status 7 as
  // the rejection reason, and other statuses hide it.
  const { id, platProductId, machineId, productStatus, lines, reason } = listing
  const { releaseTime, orderTime, payTime, delistingTime, rejectTime } = listing
  const { row } = listedMachine(call, machineId)
  const { prefix } = listingReportOf(call, listing)
  return {
    ...row,
    ...isClerk(call) ? { machineId } : { orderId: machineId },
    id,
    platProductId,
    productStatus,
    brandName: row.brandName ?? '',
    pjtVersion: row.pjtVersion ?? '',
    price: lines[0].retailAmount,
    releaseTime,
    orderTime,
    payTime,
    delistingTime,
    delistingReason: productStatus === 3 ? reason : undefined,
    rejectTime,
    rejectReason: productStatus === 7 ? reason : undefined,
    platDetailList: lines.map((line) => {
      const { receivedPrice, profitAmount } = quote({ platType: line.platType, retailAmount: line.retailAmount, totalCost: row.totalCost ?? 0 })
      return { ...line, fineness: prefix, receivedPrice, profitAmount, totalCost: row.totalCost }
    }),
  } satisfies Partial<WholeListing>
}

/**
 * Entries name the tenant and the machine but not the listing, so they can still be found by
 * machine after `revoke` has removed it.
 */
function note({ all }: Pick<Call, 'all'>, { tenantId, machineId }: ListingRecord, operateBy: string | null, operateContent: string) {
  all.listingLog.insert({ tenantId, machineId, operateBy, operateContent, operateTime: now() })
}

/** Every step stands in the journal. */
export function bring(call: Pick<Call, 'all'>, listing: ListingRecord, productStatus: ListingStatus, operateBy: string | null, reason?: string) {
  // `steps` names the time field that belongs to the new status. The status before isn't checked
  // here, so callers have to do that first.
  const { time, text } = steps[productStatus]
  // A step without a reason wipes the earlier one, so an old rejection doesn't stick to the
  // listing.
  Object.assign(listing, { productStatus, reason, [time]: now() })
  listing.lines.forEach(line => line.productStatus = productStatus)
  note(call, listing, operateBy, [text, reason].filter(Boolean).join('：'))
}

/** Only what is in the state that a step begins with can take it. */
export function listingIn({ own }: Call, which: Partial<ListingRecord>, ...states: ListingStatus[]) {
  const listing = own.listings.find(which) ?? refuse('该商品已撤销，请刷新后重试')
  return states.includes(listing.productStatus) ? listing : refuse('商品状态已变化，请刷新后重试')
}

/** Off sale or rejected, a machine can be listed anew. */
export const isListable = (listing: ListingRecord | undefined) => !listing || [3, 7].includes(listing.productStatus)

/**
 * Whole amounts above zero without leading zeros: 1200 passes, while 0, 012 and 12.5 don't.
 */
const wholePrice = /^[1-9]\d*$/

type Lines = Pick<PlatformPriceLine, 'platType' | 'retailAmount'>[]

function refuseWrongLines(call: Call, lines: Lines) {
  const platforms = openPlatforms(call)
  const closed = lines.find(({ platType }) => !platforms.includes(platType))
  if (closed)
    refuse(`${platformOf(closed.platType).name}暂未开通`)
  // `every` holds for an empty list, so the length is tested as well.
  if (!lines.length || !lines.every(({ retailAmount }) => wholePrice.test(String(retailAmount))))
    refuse('请填写正确的售价')
  return lines
}

/** What an inbound form publishes: on all platforms, for the prices that were typed there. */
export const usualLines = (call: Clerk, { retailAmount, wholesaleAmount }: { retailAmount: Amount, wholesaleAmount: Amount }) =>
  refuseWrongLines(call, openPlatforms(call).map(platType => ({ platType, retailAmount: platType === 4 ? wholesaleAmount || retailAmount : retailAmount })))

/** Puts a machine up for review. */
export function publish(call: Call, machineId: Id, lines: Lines, { operateType, machineReportVO }: Pick<ListingPushRequest, 'operateType' | 'machineReportVO'> = {}) {
  const { own, all, user } = call
  if (!listedMachine(call, machineId).inStock)
    refuse('机器不在库存中，请刷新后重试')
  refuseWrongLines(call, lines)

  const old = own.listings.find({ machineId })
  // The status that the listing must have for this kind of edit: `operateType` 4 needs status 4,
  // and 5 needs 7. With another or none it is undefined, and the rule for new listings applies.
  const edited = { 4: 4, 5: 7 }[String(operateType)]
  // A company doesn't say whether it edits.
  const fits = edited ? old?.productStatus === edited : isListable(old) || (!isClerk(call) && old?.productStatus === 4)
  if (!fits)
    refuse(edited ? '商品状态已变化，请刷新后重试' : '该机器已同售，请勿重复发布')

  // Up to here nothing is written, so a refusal leaves no half-made listing. An old record is used
  // again and keeps its id.
  const listing = old ?? own.listings.insert({ machineId, productStatus: 4, lines: [] })
  listing.platProductId ??= Number(listing.id) * 100 + 7
  // Without a report in the request the earlier one is dropped, and `listingReportOf` falls back
  // to the machine's.
  listing.report = machineReportVO && savedReport(machineReportVO as Partial<AttachedReport>)
  // Line ids come from the listing and the position: listing 12 gets 120, 121 and so on, which
  // leaves room for ten lines before the next listing's ids. Prices become numbers, as
  // `changePrices` compares them strictly.
  listing.lines = lines.map(({ platType, retailAmount }, at) => ({ id: Number(listing.id) * 10 + at, platType, retailAmount: Number(retailAmount), productStatus: 4 }))
  // Has to be asked before `bring`, which sets status 4 on the very object that `old` refers to;
  // afterwards a listing that is put up again would look like an edit.
  const isEdit = edited || old?.productStatus === 4
  bring({ all }, listing, 4, user.userName!, isEdit ? '重新编辑' : undefined)
  // `bring` has also stored the journal's text for an edit as the listing's reason, where it
  // doesn't belong.
  listing.reason = undefined
}

export function changePrices(call: Call, id: Id, lines: PlatformPriceLine[]) {
  const listing = listingIn(call, { id }, 1)
  if (!lines.every(({ retailAmount }) => wholePrice.test(String(retailAmount))))
    refuse('请填写正确的售价')
  // The lines are all looked up before one is changed, so an unknown id refuses the whole. A price
  // sent as '1200' equals a stored 1200 and is no change.
  const changes = lines.map(({ id, retailAmount }) => {
    const line = listing.lines.find(line => sameId(line.id, id)) ?? refuse('商品状态已变化，请刷新后重试')
    return { line, from: line.retailAmount, to: Number(retailAmount) }
  }).filter(({ from, to }) => from !== to)
  changes.forEach(({ line, to }) => line.retailAmount = to)
  const text = changes.map(({ line: { platType }, from, to }) => `${platformOf(platType).name}由${from}元改为${to}元`).join('，')
  note(call, listing, call.user.userName!, `改价：${text || '售价不变'}`)
}

export function takeOff(call: Call, listing: ListingRecord, reason: string) {
  bring(call, listing, 3, call.user.userName!, reason)
}

/** A machine that has left the stock can't be sold elsewhere. */
export function withdrawListing(call: Call, machineId: Id, reason = '机器已出库') {
  // Statuses 2 and 3 are left alone, so a second call adds no further journal entry and doesn't
  // overwrite the first reason.
  call.own.listings.filter(listing => sameId(listing.machineId, machineId) && ![2, 3].includes(listing.productStatus))
    .forEach(listing => takeOff(call, listing, reason))
  call.own.xianyuGoods.filter(goods => sameId(goods.machineId, machineId) && ![3, 5].includes(goods.productStatus))
    .forEach(goods => Object.assign(goods, { ...inState(5), remark: reason }))
}

export function revoke(call: Call, id: Id) {
  const listing = listingIn(call, { id }, 4)
  call.own.listings.remove(id)
  note(call, listing, call.user.userName!, '撤销同售')
}

/**
 * Looked up by the report's prefix, or else by the goods level; a grade that isn't here counts as
 * clearly used.
 */
const degrees: Record<string, string> = { '充新': '几乎全新', '99新': '几乎全新', '95新': '轻微使用痕迹', '9新': '轻微使用痕迹' }

/** In fen, by the machine's cost. The last platform has no highest price. */
export function referencePrice(call: Call, { zvMachineId, orderId, machineReportVO }: ListingPushRequest, platType: 3 | 4 | 5) {
  const { prefix, purchaseGoodsLevel, totalCost } = listingReportOf(call, {
    machineId: (zvMachineId ?? orderId)!,
    report: machineReportVO && savedReport(machineReportVO as Partial<AttachedReport>),
  })
  // Rounded to whole yuan before it becomes fen: a cost of 999 times 1.14 is 1138.86, thus 1139
  // yuan or 113900 fen.
  const times = (factor: number) => Math.round(Number(totalCost) * factor) * 100
  return {
    3: { avgSellPrice: times(1.14), limitPrice: times(1.6) },
    4: { downPrice: times(0.95), upPrice: times(1.4), advantagePrice: times(1.05), degree: degrees[prefix || purchaseGoodsLevel || ''] ?? '明显使用痕迹' },
    5: { advantagePrice: times(1.16), upPrice: 0 },
  }[platType]
}
