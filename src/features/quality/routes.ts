import type { CompanyMachine } from '@/records/company-stock'
import type { MediaEntry } from '@/records/media'
import type { AttachedReport, CheckCategory } from '@/records/quality'
import type { Id } from '@/records/reply'
import type { StoreMachine } from '@/records/stock'

interface TemplateQuery { templateId: Id, type: Id }
/** `editObj` is the category to edit; without a template, one begins with the new category. */
interface CategoryQuery { tempName: string, cId: Id, templateId?: Id, editObj?: CheckCategory }

declare module '@/framework/routes' {
  interface ScreenQueries {
    /** `params` is what is known of the machine and its report, with the photos of the form that opens it. */
    '/pages-store/start/quality/index': { params: Partial<Omit<AttachedReport, 'realshotFile'>> & { realshotFile: MediaEntry[] } }
    /** `edit` goes on with the saved report. */
    '/pages-store/library/add-quality/index': { machineId: Id, machObj?: StoreMachine, edit?: boolean }
    '/pages-company/publicPage/addQuality': { oid: Id, machObj: CompanyMachine, edit?: boolean }
    '/pages-store/library/quality-detail/index': { machineId: Id }
    '/pages-store/statistic/quality-detail/index': { machineId: Id }
    '/pages-company/publicPage/qualityDetail': { orderId: Id }
    '/pages-store/tongshou/quality/index': { platProductId: Id }
    '/pages-company/tongshou/quality/index': { platProductId: Id }
    '/pages-store/my/quality/custom-model/details': TemplateQuery
    '/pages-company/quality/custom-model/details': TemplateQuery
    '/pages-store/my/quality/custom-model/add': CategoryQuery
    '/pages-company/quality/custom-model/add': CategoryQuery
  }
}
