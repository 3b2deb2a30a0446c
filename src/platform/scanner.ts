import { cancelled } from './cancelled'
import { isNative } from './device'
import { standIn } from './stand-in'

/** The text of a bar code or QR code; undefined when the user cancels. */
export async function scanCode(): Promise<string | undefined> {
  if (!isNative)
    return standIn.scanResult ?? undefined
  const { CapacitorBarcodeScanner, CapacitorBarcodeScannerTypeHint } = await import('@capacitor/barcode-scanner')
  const scan = await CapacitorBarcodeScanner
    .scanBarcode({ hint: CapacitorBarcodeScannerTypeHint.ALL })
    .catch(cancelled('OS-PLUG-BARC-0006'))
  return scan?.ScanResult
}
