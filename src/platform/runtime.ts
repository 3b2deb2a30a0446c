import type { PluginListenerHandle } from '@capacitor/core'
import { isNative, system, systemInformation } from './device'
import { depart, standIn } from './stand-in'

type Stop = () => void

const plugin = () => import('@capacitor/app')
const stopOf = (listening: Promise<PluginListenerHandle>): Stop => () => void listening.then(({ remove }) => remove())

export const installedVersion = () => systemInformation().appVersion

/** How WeChat opened the page; only a mini-program knows. */
export const launchScene = () => isNative ? undefined : standIn.launchScene

function onActiveChange(handler: (active: boolean) => void): Stop {
  let active = true
  // Android also reports the way back from a dialog of the system, which never was a background.
  function report(now: boolean) {
    if (now === active)
      return
    active = now
    handler(active)
  }

  if (isNative)
    return stopOf(plugin().then(({ App }) => App.addListener('appStateChange', ({ isActive }) => report(isActive))))
  const look = () => report(!document.hidden)
  document.addEventListener('visibilitychange', look)
  return () => document.removeEventListener('visibilitychange', look)
}

export const onForeground = (handler: () => void) => onActiveChange(active => active && handler())
export const onBackground = (handler: () => void) => onActiveChange(active => !active && handler())

/** Screens never enter the address, so the page starts again from the entry screen. */
export const restartApp = () => location.reload()

/** Only Android lets an app step back by itself. */
export async function leaveApp() {
  if (isNative && system() === 'android') {
    const { App } = await plugin()
    await App.minimizeApp()
  }
}

/** Where the user grants the app its permissions. */
export async function openAppSettings() {
  if (!isNative) {
    depart('link', 'app-settings:')
  }
  else if (system() === 'ios') {
    location.assign('app-settings:')
  }
  else {
    const { Shell } = await import('./shell')
    await Shell.openSettings()
  }
}

/** The system's own way back: Android's back key or gesture, an edge swipe on iOS, the back button of a browser. */
export function onSystemBack(handler: () => void): Stop {
  if (!isNative)
    return onBrowserBack(handler)
  if (system() === 'ios')
    return onEdgeSwipe(handler)
  return stopOf(plugin().then(({ App }) => App.addListener('backButton', () => handler())))
}

function onEdgeSwipe(handler: () => void): Stop {
  const edge = 24
  const distance = 80
  let from: Touch | undefined

  function start({ touches }: TouchEvent) {
    from = touches.length === 1 && touches[0]!.clientX <= edge ? touches[0] : undefined
  }

  function end({ changedTouches: [to] }: TouchEvent) {
    if (!from || !to)
      return
    const right = to.clientX - from.clientX
    const aside = Math.abs(to.clientY - from.clientY)
    from = undefined
    if (right > distance && right > aside)
      handler()
  }

  document.addEventListener('touchstart', start, { passive: true })
  document.addEventListener('touchend', end)
  return () => {
    document.removeEventListener('touchstart', start)
    document.removeEventListener('touchend', end)
  }
}

/** One spare entry in the history is there to be gone back from; addresses and their queries never enter it. */
function onBrowserBack(handler: () => void): Stop {
  const spare = 'back'
  function back() {
    history.pushState(spare, '')
    handler()
  }

  if (history.state !== spare)
    history.pushState(spare, '')
  window.addEventListener('popstate', back)
  return () => window.removeEventListener('popstate', back)
}
