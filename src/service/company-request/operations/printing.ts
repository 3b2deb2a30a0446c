import type { LabelDrawing, PrintTemplate, PrintType } from '@/records/printing'
import type { Id } from '@/records/reply'
import { path } from '../../path'
import { companyRequest } from '../client'

export const printingOperations = {
  getPrintTemplateList: (printType: PrintType) =>
    companyRequest.list<PrintTemplate>(path`/erp/print/getTemplateList/${printType}`),
  /** Makes it the default. */
  switchTemplate: (printTemplateId: Id) =>
    companyRequest.put(path`/erp/print/switchTemplate/${printTemplateId}`),
  /** Of machines, or of all that came with an arrival. */
  getPrinterData: (machines: { orderIds: Id[] } | { parentIds: Id[] }) =>
    companyRequest.list<LabelDrawing>('/erp/print/printer', { body: machines }),
}
