import { standIn } from './stand-in'

type System = 'ios' | 'android'

/** What the system doesn't report is absent. */
export interface SystemInformation {
  appVersion: string
  platform: System
  osName: System
  osVersion?: string
  deviceId?: string
  deviceType?: 'phone' | 'pad'
  deviceModel?: string
  model?: string
}

export const isNative = window.Capacitor?.isNativePlatform?.() ?? false

export function system(): System {
  if (isNative)
    return window.Capacitor?.getPlatform?.() === 'ios' ? 'ios' : 'android'
  return standIn.system
}

let reported: Omit<SystemInformation, 'platform' | 'osName'> = { appVersion: __APP_VERSION__ }

/** Once, before the app mounts; `systemInformation` has the answers from then on. What tells this phone from others isn't among them. */
export async function loadSystemInformation() {
  if (!isNative)
    return
  const [{ App }, { Device }] = await Promise.all([import('@capacitor/app'), import('@capacitor/device')])
  const [{ version }, { model, osVersion }] = await Promise.all([App.getInfo(), Device.getInfo()])
  reported = {
    appVersion: version,
    deviceModel: model,
    deviceType: Math.min(screen.width, screen.height) < 600 ? 'phone' : 'pad',
    model,
    osVersion,
  }
}

/** Only of users who have agreed to it, by signing in. Never rejects: `systemInformation` may do without the id. */
export async function loadDeviceId() {
  if (!isNative || reported.deviceId)
    return
  try {
    const { Device } = await import('@capacitor/device')
    reported.deviceId = (await Device.getId()).identifier
  }
  catch (error) {
    console.error('No device id:', error)
  }
}

export const systemInformation = (): SystemInformation => ({ ...reported, platform: system(), osName: system() })
