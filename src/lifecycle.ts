import { hasEntries } from '@/composables/leaving'
import { system } from '@/platform/device'
import { startPush } from '@/platform/push'
import { restartApp } from '@/platform/runtime'
import { storage } from '@/platform/storage'
import { isSignedIn } from '@/store/modules/auth'

/** After so many milliseconds in the background the app starts afresh, unless a form would get lost. */
const longAway = 1_200_000

export function launch() {
  console.log('App Launch')
  storage.remove('backgroundTime')
}

export function hide() {
  const now = Date.now()
  console.log('App Hide backgroundTime', now)
  // Only iOS keeps an app that long.
  if (system() === 'ios')
    storage.set('backgroundTime', now)
}

export function show() {
  console.log('App Show')
  const since = storage.get<number>('backgroundTime')
  if (since) {
    const away = Date.now() - since
    console.log(`后台运行时长：${Math.floor(away / 1000)}秒`)
    storage.remove('backgroundTime')
    if (away > longAway && !hasEntries())
      restartApp()
  }
  if (isSignedIn())
    startPush()
}
