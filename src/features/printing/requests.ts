import type { EditionBase } from '../edition-base'
import type { PrintLabel, PrintTemplate } from '@/records/printing'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '@/service/path'

export const getTemplateById = ({ request }: EditionBase, id: Id) =>
  request.record<PrintTemplate>(path`/erp/print/getTemplateById/${id}`)

/** The kinds of labels. */
export const getTemplateLabels = ({ request }: EditionBase) =>
  request.list<PrintLabel>('/erp/print/getTemplateLabelList')

/** Each with its default template's name. */
export const getLabelsWithDefaults = ({ request }: EditionBase) =>
  request.list<PrintLabel & { templateName?: string | null }>('/erp/print/getTemplateLabelAndPrintList')

/** Of a company, which has no kinds of labels. */
export const getDefaultTemplate = ({ request }: EditionBase) =>
  request.get<ApiReply<PrintTemplate | null>>('/erp/print/getPrinterTemplate')
