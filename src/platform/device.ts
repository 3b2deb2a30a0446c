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

/** Once, before the app mounts; `systemInformation` has the answers from then on. */
export async function loadSystemInformation() {
  if (!isNative)
    return
  const [{ App }, { Device }] = await Promise.all([import('@capacitor/app'), import('@capacitor/device')])
  const [{ version }, { identifier }, { model, osVersion }] = await Promise.all([App.getInfo(), Device.getId(), Device.getInfo()])
  reported = {
    appVersion: version,
    deviceId: identifier,
    deviceModel: model,
    deviceType: Math.min(screen.width, screen.height) < 600 ? 'phone' : 'pad',
    model,
    osVersion,
  }
}

export const systemInformation = (): SystemInformation => ({ ...reported, platform: system(), osName: system() })
