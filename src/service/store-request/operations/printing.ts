import type { AccessoryLabels, LabelDrawing, PrintTemplate, PrintType } from '@/records/printing'
import type { Id } from '@/records/reply'
import { path } from '../../path'
import { storeRequest } from '../client'

export const printingOperations = {
  getPrintTemplateList: (printType: PrintType, query: { labelId: Id }) =>
    storeRequest.list<PrintTemplate>(path`/erp/print/getTemplateList/${printType}`, { params: query }),
  /** Makes it the default for its kind of label. */
  switchTemplate: (printTemplateId: Id, labelId: Id) =>
    storeRequest.put(path`/erp/print/switchTemplate/${printTemplateId}?labelId=${labelId}`),
  getPrinterData: (machines: { machineIds: Id[] }) =>
    storeRequest.list<LabelDrawing>('/erp/print/printer', { body: machines }),
  accessoryPrinter: (accessories: { accessoryVOS: AccessoryLabels[] }) =>
    storeRequest.list<LabelDrawing>('/erp/print/accessoryPrinter', { body: accessories }),
  /** The waybills of co-selling orders. */
  sendGoodsPrinter: (orders: { platSaleOrderIds: Id[] }) =>
    storeRequest.list<LabelDrawing>('/erp/print/sendGoodsPrinter', { body: orders }),
}
