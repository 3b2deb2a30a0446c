import type { PagedList } from '@/composables/usePagedList'
import type { Edition } from '@/features/edition'
import type { Twin } from '@/framework'
import type { PrintLabel, PrintTemplate, PrintType } from '@/records/printing'
import type { ApiReply, Id } from '@/records/reply'
import { usePagedList } from '@/composables/usePagedList'
import { companyEdition, storeEdition } from '@/features/edition'
import { modal, toast, useScreen } from '@/framework'
import { CompanyApi } from '@/service/company-request'
import { StoreApi } from '@/service/store-request'
import { sameId } from '@/utils/common/ids'
import { getDefaultTemplate, getLabelsWithDefaults } from './requests'

declare module '@/framework/routes' {
  interface ScreenQueries extends Record<Twin<'printer/webview/index'>, LabelDesignerQuery>, Record<Twin<'printer/print/index'>, { id: Id }> {}
}

declare module '@/framework/channel' {
  interface ChannelEvents {
    /** A template was saved in the designer. */
    reloadDataList: []
  }
}

/** What differs between the printing screens of the two editions. */
export interface Printing {
  edition: Edition
  /** A store has several kinds of labels, each with its own default template. */
  hasLabels: boolean
  getTemplates: (printType: PrintType, labelId: Id) => Promise<ApiReply<PrintTemplate[]>>
  switchTemplate: (printTemplateId: Id, labelId: Id) => Promise<unknown>
  /** Each kind of label with its default template's name; a company has one for all labels. */
  getDefaults: () => Promise<ApiReply<(PrintLabel & { templateName?: string | null })[]>>
}

export const storePrinting: Printing = {
  edition: storeEdition,
  hasLabels: true,
  getTemplates: (printType, labelId) => StoreApi.getPrintTemplateList(printType, { labelId }),
  switchTemplate: StoreApi.switchTemplate,
  getDefaults: () => getLabelsWithDefaults(storeEdition),
}

export const companyPrinting: Printing = {
  edition: companyEdition,
  hasLabels: false,
  getTemplates: CompanyApi.getPrintTemplateList,
  switchTemplate: CompanyApi.switchTemplate,
  async getDefaults() {
    const reply = await getDefaultTemplate(companyEdition)
    return { ...reply, data: [{ printLabelId: '', labelName: '打印模板', templateName: reply.data?.templateName }] }
  },
}

/** The sizes of paper that a new template can have, in millimetres. */
export const LabelSize: Record<string, string> = {
  '50*50mm': '50,50',
  '50*40mm': '50,40',
  '50*30mm': '50,30',
  '50*20mm': '50,20',
  '40*40mm': '40,40',
  '40*30mm': '40,30',
  '40*20mm': '40,20',
  '30*30mm': '30,30',
  '30*20mm': '30,20',
}

/** What the designer is told; the screen that shows it adds who asks. */
export interface LabelDesignerQuery {
  templateName: string
  /** Width and height, joined by a comma. */
  templateSize: string
  templateType: PrintType | string
  /** Of the template that is edited. */
  templateId?: Id
  labelId?: Id | null
}

/** What comes with the system can't be changed. */
export const isOwn = ({ isSystem }: Partial<PrintTemplate>) => !sameId(isSystem, 1)

/** The templates of one kind, all at once. */
export const useTemplates = <Kind extends object>(load: (kind: Kind) => Promise<ApiReply<PrintTemplate[]>>, kind: () => Kind) =>
  usePagedList(load, kind, { key: 'printTemplateId', pageSize: 50, loads: 'asked' })

/** Whether there may be one more. Only a list that is known and up to date can tell, and is waited for. */
export async function hasRoom(templates: PagedList<PrintTemplate>, most = 4): Promise<boolean> {
  if (templates.loading || !templates.settled)
    await templates.refresh()
  const isFull = templates.rows.length >= most
  if (isFull)
    toast('最多可创建3个模板')
  return !isFull && templates.settled && !templates.loading
}

/** The ways to the designer; what was saved there is told, and then loaded. */
export function useDesigner({ edition, hasLabels }: Printing) {
  const { open } = useScreen()

  async function design({ labelId, ...query }: LabelDesignerQuery, done: string, load: () => unknown) {
    const designer = await open(edition.screen('printer/webview/index'), hasLabels ? { ...query, labelId } : query)
    designer.on('reloadDataList', () => {
      toast(done)
      load()
    })
  }

  return {
    create: (query: LabelDesignerQuery, load: () => unknown) => design(query, '模板添加成功', load),
    edit: ({ printTemplateId, templateName, printType }: PrintTemplate, { width, height }: Pick<PrintTemplate, 'width' | 'height'>, labelId: Id | null | undefined, load: () => unknown) =>
      design({ templateName, templateSize: `${width},${height}`, templateType: printType, templateId: printTemplateId, labelId }, '模板修改成功', load),
  }
}

/** Asks first; `then` runs when the template is gone. */
export async function deleteLabelTemplate({ edition }: Printing, { printTemplateId }: PrintTemplate, then: () => unknown) {
  if (!await modal({ content: '确认删除当前模板？', confirmText: '确认', danger: true }))
    return
  await edition.api.deletePrintTemplate(printTemplateId)
  toast('删除成功')
  then()
}

/** For its kind of label, where there are several. */
export async function makeDefault(printing: Printing, { printTemplateId }: PrintTemplate, labelId: Id) {
  await printing.switchTemplate(printTemplateId, labelId)
  toast('设置成功')
}
