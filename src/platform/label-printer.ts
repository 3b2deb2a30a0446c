import { isNative } from './device'
import { standIn } from './stand-in'

/** One entry for everything the printer does. */
export interface LabelPrinter {
  /** `callback` hears how an `openPrinter` went. */
  call: (operation: string, params: any, callback?: (result: unknown) => void) => Promise<unknown>
}

/** A phone package whose maker added no plugin finds no printer. */
const none: LabelPrinter = {
  call: async operation => operation === 'getPrinters' ? [] : undefined,
}

async function nativePrinter(): Promise<LabelPrinter> {
  const { Capacitor, registerPlugin } = await import('@capacitor/core')
  if (!Capacitor.isPluginAvailable('LabelPrinter'))
    return none
  const plugin = registerPlugin<{ call: (request: { operation: string, params: unknown }) => Promise<{ result?: unknown }> }>('LabelPrinter')
  return {
    async call(operation, params, callback) {
      const { result } = await plugin.call({ operation, params })
      callback?.(result)
      return result
    },
  }
}

let native: Promise<LabelPrinter> | undefined

/** The one printer of the phone, whoever asks. */
export const labelPrinter = async () => isNative ? native ??= nativePrinter() : standIn.labelPrinter ?? none
