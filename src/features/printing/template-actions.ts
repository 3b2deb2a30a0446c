import type { Printing } from './templates'
import type { PrintTemplate } from '@/records/printing'
import type { Id } from '@/records/reply'
import { modal, toast } from '@/framework'

/** Asks first; `then` runs when the template is gone. */
export async function deleteTemplate({ api }: Printing, { printTemplateId }: PrintTemplate, then: () => unknown) {
  if (!await modal({ title: '提示', content: '确认删除当前模板？', confirmText: '确认' }))
    return
  await api.deletePrintTemplate(printTemplateId)
  toast('删除成功')
  then()
}

/** For its kind of label, where there are several. */
export async function makeDefault(printing: Printing, { printTemplateId }: PrintTemplate, labelId: Id) {
  await printing.makeDefault(printTemplateId, labelId)
  toast('设置成功')
}
