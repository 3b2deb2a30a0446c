import type { LabelPrinter } from '@/platform/label-printer'
import { reactive } from 'vue'
import { LabelPicture } from './label-picture'
import { toPng } from './to-png'

export interface PrintedLabel {
  /** A PNG of which a pixel is a dot of the printer. */
  picture: string
  /** In millimetres. */
  width: number
  at: number
}

/** What a printer may do. */
export const behaviours = { off: '关闭', prints: '正常打印', refuses: '拒绝', silent: '没有回应', vanishes: '打印时断开' }

/** A label printer that shows its labels in place of printing them. It is off until somebody switches it on. */
export function createPreviewPrinter() {
  const printer = reactive({
    name: 'K4T-预览',
    behaviour: 'off' as keyof typeof behaviours,
    /** The newest first. */
    labels: [] as PrintedLabel[],
  })
  let isOpen = false
  let job: { width: number, picture: LabelPicture } | undefined

  const operations: Record<string, (given: any) => unknown> = {
    getPrinters: () => [{ name: printer.name }],
    getPrinterName: () => isOpen ? printer.name : undefined,
    isPrinterOpened: () => isOpen || undefined,
    openPrinter: () => isOpen = printer.behaviour !== 'refuses',
    closePrinter: () => isOpen = false,
    startJob({ width, height }) {
      job = { width, picture: new LabelPicture(width, height) }
    },
    async commitJob() {
      const { width, picture } = job!
      job = undefined
      if (printer.behaviour === 'refuses')
        return false
      printer.labels.unshift({ picture: await toPng(picture.svg), width, at: Date.now() })
      return true
    },
  }

  const call: LabelPrinter['call'] = async (operation, given, callback) => {
    if (operation === 'startJob' && printer.behaviour === 'vanishes')
      printer.behaviour = 'off'
    if (printer.behaviour === 'off') {
      isOpen = false
      return operation === 'getPrinters' ? [] : undefined
    }
    if (printer.behaviour === 'silent')
      return new Promise(() => {})
    const result = operations[operation] ? await operations[operation](given) : job!.picture.take(operation, given)
    callback?.(result)
    return result
  }

  return Object.assign(printer, { call })
}
