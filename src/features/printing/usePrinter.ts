import type { PrintStep } from './label-steps'
import type { LabelDrawing } from '@/records/printing'
import { fail, modal, Reported, toast, wait } from '@/framework'
import { isBluetoothOn, maySearchBluetooth } from '@/platform/bluetooth'
import { system } from '@/platform/device'
import { openAppSettings } from '@/platform/runtime'
import { labelPrinterPlugin, printParamName, printParamValue } from './label-printer-plugin'
import { labelSteps } from './label-steps'

export interface PrinterEntry {
  name: string
  /** The open printer. */
  connectStatus: boolean
  [other: string]: unknown
}

export interface PrinterConnection {
  /** Whether a printer is open. */
  status: boolean
  name?: string
}

const patience = 10_000

/** The printer's answer, or a failure when it doesn't come. */
function answered<Answer>(answer: Promise<Answer>): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout>
  const late = new Promise<never>((_, reject) => timer = setTimeout(reject, patience, new Reported('No answer from the printer')))
  return Promise.race([answer, late]).finally(() => clearTimeout(timer))
}

const commitParams = {
  [printParamName.printSpeed]: printParamValue.printSpeed.normal,
  [printParamName.printDarkness]: printParamValue.printDarkness.normal,
  [printParamName.gapType]: printParamValue.gapType.gap,
}

async function print(drawing: LabelDrawing) {
  const { width, height } = drawing
  // What is drawn stays out of the log: a label may carry a customer's device password.
  let step = 'read the drawing'
  try {
    const steps: PrintStep[] = [['startJob', { width, height }], ...labelSteps(drawing)]
    for (const [operation, given] of steps) {
      step = operation
      await answered(labelPrinterPlugin[operation](given))
    }
    step = 'commitJob'
    const done = await answered(labelPrinterPlugin.commitJob(commitParams))
    if (!done)
      throw new Reported('Refused')
    console.log(`Label printer: printed ${width} × ${height} mm`)
    return done
  }
  catch {
    console.error('Label printer: not printed, could not', step)
    throw new Reported('Not printed')
  }
}

/** All screens print on one printer, and it takes one job at a time. */
let lastPrint: Promise<unknown> = Promise.resolve()

/** The way to the Bluetooth label printer. Screens that print use `printAll`. */
export function usePrinter() {
  const printerList = ref<PrinterEntry[]>([])

  /** Never rejects: a printer that doesn't answer can't print. */
  async function getPrinterConnected(): Promise<PrinterConnection> {
    const ask = async () => {
      const name = await labelPrinterPlugin.getPrinterName() as string | undefined
      const opened = await labelPrinterPlugin.isPrinterOpened()
      return { status: opened !== undefined && opened !== null, name }
    }
    return answered(ask()).catch((error) => {
      console.error('Label printer: no state,', error)
      return { status: false }
    })
  }

  async function searchPrinter(): Promise<PrinterEntry[]> {
    const isAndroid = system() === 'android'
    if (isAndroid && !await isBluetoothOn()) {
      modal({ content: '手机系统蓝牙未开启，请开启', confirmText: '我知道了', cancelText: '' })
      return []
    }

    printerList.value = []
    const found = await labelPrinterPlugin.getPrinters() as { name?: string }[]
    const { status, name: open } = await getPrinterConnected()
    printerList.value = found
      .filter((printer): printer is { name: string } => !!printer.name?.toUpperCase().startsWith('K4T'))
      .map(printer => ({ ...printer, connectStatus: status && printer.name === open }))
    console.log('Label printer: found', printerList.value.length)

    if (!isAndroid) {
      // iOS names only a connected printer, and may leave it out of the search.
      if (open)
        printerList.value = [...printerList.value.filter(({ name }) => name !== open), { name: open, connectStatus: true }]
    }
    else if (!await maySearchBluetooth()) {
      modal({ content: '未授权蓝牙权限，请授权后重新搜索', confirmText: '去授权', cancelText: '' })
        .then(confirmed => confirmed ? openAppSettings() : undefined)
      return []
    }
    return printerList.value
  }

  function openPrinter({ name }: Pick<PrinterEntry, 'name'>): Promise<unknown> {
    const stopWaiting = wait('正在连接')
    return new Promise((resolve, reject) => {
      setTimeout(() => {
        stopWaiting()
        reject(new Reported('No answer from the printer'))
      }, patience)

      // An answer that comes late is still true.
      function settle(result: unknown) {
        stopWaiting()
        toast(result ? '连接成功' : '连接失败')
        if (!result)
          return reject(new Reported('Not connected', { cause: result }))
        // Only one can be open.
        for (const printer of printerList.value)
          printer.connectStatus = printer.name === name
        resolve(result)
      }
      labelPrinterPlugin.openPrinter({ name }, settle).catch(() => settle(false))
    })
  }

  async function closePrinter(): Promise<true> {
    await answered(labelPrinterPlugin.closePrinter())
    searchPrinter().catch(fail)
    await new Promise(resolve => setTimeout(resolve, 1000))
    return true
  }

  /** Rejects when the label isn't printed; the calling screen says so. */
  function startDraw(drawing: LabelDrawing): Promise<unknown> {
    const mine = lastPrint.then(() => print(drawing))
    lastPrint = mine.catch(() => {})
    return mine
  }

  return { printerList, getPrinterConnected, searchPrinter, openPrinter, closePrinter, startDraw }
}
