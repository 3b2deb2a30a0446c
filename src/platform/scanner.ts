import { cancelled } from './cancelled'
import { isNative } from './device'
import { standIn } from './stand-in'

/** What has been read, and whether from a bar code; undefined when the user cancels. */
export async function scan(): Promise<{ text: string, isBarcode: boolean } | undefined> {
  if (!isNative)
    return standIn.scanResult === null ? undefined : { text: standIn.scanResult, isBarcode: !standIn.scanResult.includes('://') }
  const { CapacitorBarcodeScanner, CapacitorBarcodeScannerTypeHint: kinds } = await import('@capacitor/barcode-scanner')
  const read = await CapacitorBarcodeScanner
    .scanBarcode({ hint: kinds.ALL })
    .catch(cancelled('OS-PLUG-BARC-0006'))
  const areas: number[] = [kinds.QR_CODE, kinds.AZTEC, kinds.DATA_MATRIX, kinds.MAXICODE, kinds.PDF_417]
  return read && { text: read.ScanResult, isBarcode: !areas.includes(read.format) }
}

/** The text of a bar code or QR code; undefined when the user cancels. */
export const scanCode = async () => (await scan())?.text
