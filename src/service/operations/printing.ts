/*
 * Saves and deletes print templates.
 */
import type { RequestClient } from '../client'
import type { PrintTemplateForm } from '@/records/printing'
import type { Id } from '@/records/reply'
import { path } from '../path'

export const printingOperations = (request: () => RequestClient) => ({
  // New and changed templates share this address, so only the template's content can tell the two
  // apart.
  insertOrUpdatePrintTemplate: (template: PrintTemplateForm) =>
    request().post('/erp/print/insertOrUpdate', template, { seenIn: '打印模板' }),
  deletePrintTemplate: (printTemplateId: Id) =>
    request().delete(path`/erp/print/del/${printTemplateId}`),
})
