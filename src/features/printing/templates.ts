import type { Edition } from '@/features/edition'
import type { Route } from '@/framework'
import type { PrintTemplate, PrintType } from '@/records/printing'
import type { ApiReply, Id } from '@/records/reply'
import { companyEdition, storeEdition } from '@/features/edition'
import { useScreen } from '@/framework'
import { CompanyApi } from '@/service/company-request'
import { StoreApi } from '@/service/store-request'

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
  api: Pick<typeof StoreApi, 'deletePrintTemplate' | 'insertOrUpdatePrintTemplate' | 'listBanners'>
  getTemplates: (printType: PrintType, labelId: Id) => Promise<ApiReply<PrintTemplate[]>>
  makeDefault: (printTemplateId: Id, labelId: Id) => Promise<unknown>
  screens: Record<'setting' | 'designer' | 'print', Route>
}

export const storePrinting: Printing = {
  edition: storeEdition,
  hasLabels: true,
  api: StoreApi,
  getTemplates: (printType, labelId) => StoreApi.getPrintTemplateList(printType, { labelId }),
  makeDefault: StoreApi.switchTemplate,
  screens: {
    setting: '/pages-store/printer/setting/index',
    designer: '/pages-store/printer/webview/index',
    print: '/pages-store/printer/print/index',
  },
}

export const companyPrinting: Printing = {
  edition: companyEdition,
  hasLabels: false,
  api: CompanyApi,
  getTemplates: CompanyApi.getPrintTemplateList,
  makeDefault: CompanyApi.switchTemplate,
  screens: {
    setting: '/pages-company/printer/setting/index',
    designer: '/pages-company/printer/webview/index',
    print: '/pages-company/printer/print/index',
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
  labelId?: Id
}

/** Leads to the designer; `onSaved` runs after each save there. */
export function useDesigner({ screens, hasLabels }: Printing) {
  const { open } = useScreen()
  return async ({ labelId, ...query }: LabelDesignerQuery, onSaved: () => unknown) => {
    const designer = await open(screens.designer, hasLabels ? { ...query, labelId } : query)
    designer.on('reloadDataList', onSaved)
  }
}
