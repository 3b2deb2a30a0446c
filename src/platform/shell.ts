import type { PluginListenerHandle } from '@capacitor/core'
import { registerPlugin } from '@capacitor/core'

interface Request {
  method: string
  address: string
  headers: Record<string, string>
  /** In Base64. */
  body?: string
}

/** The app's own part of the Android and iOS projects. */
export const Shell = registerPlugin<{
  /** The text of the answer, whatever its status. Rejects when there is none. */
  request: (request: Request) => Promise<{ text: string }>
  /** Only on Android, like the next ones. */
  openSettings: () => Promise<void>
  isBluetoothOn: () => Promise<{ on: boolean }>
  /** Without the service's settings file the push plugin would crash the app. */
  hasPushService: () => Promise<{ available: boolean }>
  /** Keeps the package for `installPackage`. */
  downloadPackage: (download: { address: string }) => Promise<{ status: number }>
  stopDownload: () => Promise<void>
  addListener: (event: 'downloadProgress', handler: (report: { percent: number }) => void) => Promise<PluginListenerHandle>
  /** Rejects when the user or the system doesn't install it. */
  installPackage: () => Promise<void>
}>('Shell')
