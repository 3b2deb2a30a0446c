import type { EditionBase } from '../edition-base'
import type { PrintLabel, PrintTemplate } from '@/records/printing'
import type { Id } from '@/records/reply'
import { path } from '@/service/path'

export const getTemplateById = ({ request }: EditionBase, id: Id) =>
  request.record<PrintTemplate>(path`/erp/print/getTemplateById/${id}`)

/** The kinds of labels. */
export const getTemplateLabels = ({ request }: EditionBase) =>
  request.list<PrintLabel>('/erp/print/getTemplateLabelList')
