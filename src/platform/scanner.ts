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

/** A camera whose picture stands in the page. */
export interface CodeCamera {
  /** The code before it at this moment. */
  look: () => Promise<string | undefined>
  /** Switches the torch; answers whether it is lit. */
  light: (on: boolean) => Promise<boolean>
  close: () => void
}

/** Shows the picture in `video`. Rejects where there is no camera, or the user doesn't allow it. */
export async function openCodeCamera(video: HTMLVideoElement): Promise<CodeCamera> {
  if (isNative)
    return openCamera(video)
  const own = await openCamera(video).catch((error) => {
    if (standIn.scanResult === null)
      throw error
  })
  return {
    look: async () => standIn.scanResult ?? own?.look(),
    light: async on => own?.light(on) ?? false,
    close: () => own?.close(),
  }
}

async function openCamera(video: HTMLVideoElement): Promise<CodeCamera> {
  const stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment', width: { ideal: 1280 }, height: { ideal: 720 } } })
  const [track] = stream.getVideoTracks()
  const worker = new Worker(new URL('./code-worker.ts', import.meta.url), { type: 'module' })
  video.srcObject = stream

  return {
    async look() {
      if (video.readyState < HTMLMediaElement.HAVE_CURRENT_DATA)
        return
      // Short of memory for a moment: the next look may have more.
      const picture = await createImageBitmap(video).catch(() => undefined)
      if (!picture)
        return
      return new Promise((resolve) => {
        worker.onmessage = ({ data }) => resolve(data)
        worker.postMessage(picture, [picture])
      })
    },
    async light(on) {
      // Not every phone has one, or lets a page use it.
      await track.applyConstraints({ advanced: [{ torch: on } as MediaTrackConstraintSet] }).catch(() => {})
      return !!(track.getSettings() as { torch?: boolean }).torch
    },
    close() {
      // The torch goes out with it.
      track.stop()
      worker.terminate()
    },
  }
}
