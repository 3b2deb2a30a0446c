import type { LabelDrawing, PrintTemplate, PrintType } from '@/records/printing'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '../../path'
import { companyRequest } from '../client'

export const printingOperations = {
  getPrintTemplateList: (printType: PrintType) =>
    companyRequest.get<ApiReply<PrintTemplate[]>>(path`/erp/print/getTemplateList/${printType}`),
  /** Makes it the default. */
  switchTemplate: (printTemplateId: Id) =>
    companyRequest.put(path`/erp/print/switchTemplate/${printTemplateId}`),
  getPrinterData: (machines: { orderIds: Id[] }) =>
    companyRequest.post<ApiReply<LabelDrawing[]>>('/erp/print/printer', machines),
}
