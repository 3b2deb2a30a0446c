/*
 * Builds one async function for each printer operation from tables of names. A call first shapes
 * its arguments into the record for that operation, then waits for the platform's printer and
 * hands it the name and the record.
 */
import { labelPrinter } from '@/platform/label-printer'

export const printParamName = {
  gapType: 'GAP_TYPE',
  printDarkness: 'PRINT_DARKNESS',
  printSpeed: 'PRINT_SPEED',
} as const

export const printParamValue = {
  gapType: { none: 0, hole: 1, gap: 2, black: 3 },
  printDarkness: { min: 0, normal: 5, max: 14 },
  printSpeed: { min: 0, normal: 2, max: 4 },
} as const

const isRecord = (value: unknown) => typeof value === 'object' && value !== null
/**
 * With `named('color')`, the value 'red' becomes `{ color: 'red' }`, while a record passes
 * unchanged. Callers may therefore give either form.
 */
const named = (field: string) => (value: unknown) => isRecord(value) ? value : { [field]: value }
const textAsName = (value: unknown) => typeof value === 'string' ? { name: value } : value

/** What an operation is given, as the record that the plugin wants. */
const forms = {
  getPrinters: textAsName,
  getFirstPrinter: textAsName,
  // A text becomes `{ name }`, a record stays, and anything else, such as undefined, becomes an
  // empty record.
  openPrinter: (printer: unknown) => isRecord(textAsName(printer)) ? textAsName(printer) : {},
  isPrinterSupported: (name: unknown, model?: string) => isRecord(name) ? name : { name, model },
  setItemOrientation: named('orientation'),
  setItemHorizontalAlignment: named('alignment'),
  setItemVerticalAlignment: named('alignment'),
  setBackground: named('color'),
}

/**
 * These send an empty record, whatever arguments they are given.
 */
const questions = ['getPrinterName', 'getPrinterInfo', 'isPrinterOpened', 'closePrinter', 'startPage', 'endPage', 'endJob', 'getJobPages'] as const

/** These take their record as it is. */
const drawings = [
  ...['printImage', 'startJob', 'commitJob', 'setDrawParam', 'drawText', 'draw1DBarcode', 'draw2DQRCode'] as const,
  ...['drawRectangle', 'fillRectangle', 'drawRoundRectangle', 'fillRoundRectangle', 'drawEllipse', 'fillEllipse'] as const,
  ...['drawCircle', 'fillCircle', 'drawLine', 'drawDashLine', 'drawImage'] as const,
] as const

export type PrinterOperation = keyof typeof forms | typeof questions[number] | typeof drawings[number]

/**
 * Only `openPrinter` passes its second argument on, as a callback for the result. For
 * `isPrinterSupported` the second argument is the model, which already went into the record.
 */
const operation = (name: PrinterOperation, form: (...given: any[]) => unknown) =>
  async (...given: any[]) => (await labelPrinter()).call(name, form(...given), name === 'openPrinter' ? given[1] : undefined)

/** Every operation of the printer by its name. Lengths are in millimetres. */
export const labelPrinterPlugin = Object.fromEntries([
  ...Object.entries(forms),
  ...questions.map(name => [name, () => ({})] as const),
  ...drawings.map(name => [name, (record: object) => record] as const),
].map(([name, form]) => [name, operation(name as PrinterOperation, form)])) as Record<PrinterOperation, ReturnType<typeof operation>>
