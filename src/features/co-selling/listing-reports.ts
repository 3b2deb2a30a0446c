import type { CoSellingEdition } from './editions'
import type { KnownReport } from '@/features/quality/report-form'
import type { ReportEdition } from '@/features/quality/reports'
import type { WritingEdition } from '@/features/quality/writing'
import type { ListingReportForm } from '@/records/co-selling'
import type { Amount } from '@/records/money'
import type { QualityReportForm } from '@/records/quality'
import type { Id } from '@/records/reply'
import type { MachineModel } from '@/records/stock'
import { fillSlots, isFilled, placePhotos } from '@/features/quality/photo-slots'
import { knownOfCompany, knownOfStore, newReport, reportInStock, reportOf, savedReport } from '@/features/quality/report-form'
import { companyReports, storeReports } from '@/features/quality/reports'
import { companyWriting, storeWriting } from '@/features/quality/writing'
import { CompanyApi } from '@/service/company-request'
import { StoreApi } from '@/service/store-request'
import { sentAmount } from '@/utils/common/amounts'
import { sameId } from '@/utils/common/ids'
import { companyCoSelling, storeCoSelling } from './editions'
import { stockAmountsOf } from './price-table'

type AmountField = 'totalCost' | 'retailAmount' | 'wholesaleAmount'
type Amounts = Partial<Record<AmountField, Amount | null>>

/** A report while it is written for a listing, and the amounts that its prices begin with. */
export type ListingForm = QualityReportForm & Record<AmountField, Amount>

/** What differs between the editions while a machine is listed with a report. */
export interface CoSellReportEdition {
  selling: CoSellingEdition
  writing: WritingEdition
  /** Also a report of the dealer's own template needs a photo. */
  alwaysPhotos?: boolean
  /** The template's remark and promise stay out. */
  wordless?: boolean
  getReport: ReportEdition<MachineModel>['getReport']
  /** A machine in stock. Its photos are for a first report. */
  describe: (id: Id) => Promise<{ known: KnownReport, photos?: string[] | null, amounts: Amounts }>
}

export const storeCoSellReport: CoSellReportEdition = {
  selling: storeCoSelling,
  writing: storeWriting,
  alwaysPhotos: true,
  getReport: storeReports.getReport,
  async describe(id) {
    const { data: machine } = await StoreApi.getMachineById(id)
    return { known: { ...knownOfStore(machine), goodsLevel: machine.purchaseGoodsLevel }, photos: machine.appearanceImg, amounts: stockAmountsOf(machine) }
  },
}

export const companyCoSellReport: CoSellReportEdition = {
  selling: companyCoSelling,
  writing: companyWriting,
  wordless: true,
  getReport: companyReports.getReport,
  async describe(id) {
    const { data: machine } = await CompanyApi.selectStockDetail(id)
    return { known: knownOfCompany(machine), amounts: machine }
  },
}

export const amountsIn = ({ totalCost, retailAmount, wholesaleAmount }: Amounts) =>
  ({ totalCost: totalCost ?? '', retailAmount: retailAmount ?? '', wholesaleAmount: wholesaleAmount ?? '' })

/** It has the type of its template once that has loaded. */
const formOf = (edition: CoSellReportEdition, amounts: Amounts, ...known: Parameters<typeof newReport>[1][]): ListingForm =>
  ({ ...newReport(edition.writing.user(), ...known, { templateType: '' }), ...amountsIn(amounts) })

/** The report of a machine that isn't listed yet: its own, or a new one. */
export async function beginListing(edition: CoSellReportEdition, id: Id) {
  const [{ known, photos, amounts }, { data: saved }] = await Promise.all([edition.describe(id), edition.getReport(id)])
  const { data: slots } = await edition.writing.api.getTemplateExample({ categoryId: known.categoryId || saved?.categoryId || '' })
  if (!saved)
    return formOf(edition, amounts, known, { realshotFile: fillSlots(slots, (photos ?? []).map(imgUrl => ({ imgUrl }))) })
  // The back office names the template, which may not know the answers to one of the dealer's own.
  const anew = sameId(saved.templateType, 0) ? {} : { reportList: [], templateId: '', templateSimple: 0 }
  return formOf(edition, amounts, reportInStock(known, savedReport(saved, slots, edition.writing.user())), anew)
}

const phones = 1

/** The report of a listing, to correct it; or why it can't be. */
export async function reopenListing(edition: CoSellReportEdition, platProductId: Id) {
  const { data: report } = await edition.writing.api.selectReportByMachineId({ platProductId })
  if (!report)
    return '暂无质检报告'
  if (report.categoryName !== '手机')
    return '仅支持“手机”类目，请检查类目'
  const { data: slots } = await edition.writing.api.getTemplateExample({ categoryId: report.categoryId ?? phones })
  const { netWork, buyChannel, purchaseGoodsLevel, ...said } = report
  const saved = savedReport(said, slots, edition.writing.user())
  // Without a slot for its view, a photo would be gone from the listing.
  const photos = report.erpMachineImageList ?? []
  const realshotFile = photos.length ? placePhotos(slots, photos) : saved.realshotFile
  return formOf(edition, report, saved, { realshotFile, pjtNet: netWork, pjtGuarantee: buyChannel, goodsLevel: purchaseGoodsLevel, templateSimple: 0 })
}

export function listingReportOf(form: ListingForm): ListingReportForm {
  const { totalCost, retailAmount, wholesaleAmount, realshotFile } = form
  const appearanceImg = realshotFile.map(slot => isFilled(slot) ? slot.imgUrl! : null)
  return { ...reportOf(form), totalCost: sentAmount(totalCost), retailAmount: sentAmount(retailAmount), wholesaleAmount: sentAmount(wholesaleAmount), appearanceImg }
}
