import { registerPlugin } from '@capacitor/core'

/** The app's own part of the Android project. */
export const Shell = registerPlugin<{
  openSettings: () => Promise<void>
  /** Without the service's settings file the push plugin would crash the app. */
  hasPushService: () => Promise<{ available: boolean }>
}>('Shell')
