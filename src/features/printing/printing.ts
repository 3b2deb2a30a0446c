import type { LabelDrawing } from '@/records/printing'
import { endProgress, fail, modal, open, Reported, showProgress, toast, wait } from '@/framework'
import { topScreen } from '@/framework/stack'
import { RequestFailure } from '@/service/failure'
import { usePrinter } from './usePrinter'

const { getPrinterConnected, startDraw } = usePrinter()

async function askToConnect() {
  const isCompany = topScreen()?.route.startsWith('/pages-company/')
  const content = '打印需设置默认打印机并连接\n保持打印机与蓝牙处于开启状态'
  if (await modal({ title: '打印机连接', content, confirmText: '去连接' }))
    await open(isCompany ? '/pages-company/printer/setting/index' : '/pages-store/printer/setting/index')
}

let asking = false

/**
 * Whether a printer is connected. If none is, the user is shown the way to the printer settings.
 * A screen asks before it fetches or saves anything for a print.
 */
export async function printerReady(): Promise<boolean> {
  // An impatient second tap is no second print.
  if (asking)
    return false
  asking = true
  const { status } = await getPrinterConnected()
  asking = false
  if (!status)
    askToConnect()
  return status
}

interface PrintOptions {
  /** The toast after the last label. */
  done?: string
  /** Blocks touches under this text while it prints. */
  waiting?: string
  /** How many labels will come; the user sees how far they are, and can stop before the next one. */
  total?: number
}

/** Prints one label after another, and tells the user how it went. `load` is asked only when a printer is connected. */
export async function printAll(load: () => Promise<readonly LabelDrawing[]>, { done = '打印成功', waiting, total }: PrintOptions = {}): Promise<boolean> {
  const stopWaiting = waiting ? wait(waiting) : () => {}
  try {
    if (!await printerReady())
      return false
    const progress = total && showProgress('正在打印', total)
    const drawings = await load()
    if (drawings.length === 0)
      throw new Reported('No labels')
    for (const [at, drawing] of drawings.entries()) {
      if (progress) {
        if (progress.stopped)
          break
        progress.at = at + 1
      }
      await startDraw(drawing)
    }
    // After a failure it stays and says how far it came.
    if (progress)
      endProgress(progress)
    toast(done)
    return true
  }
  catch (error) {
    fail(error)
    // Two toasts: nobody would read the first.
    const reason = error instanceof RequestFailure && (error.answered ? error.message : '请检查网络连接')
    toast(reason ? `打印失败：${reason}` : '打印失败')
    return false
  }
  finally {
    stopWaiting()
  }
}
