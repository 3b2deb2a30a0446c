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
}>('Shell')
