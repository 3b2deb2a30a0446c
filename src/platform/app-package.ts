import { isNative, system } from './device'
import { protectedStorage } from './protected-storage'
import { installedVersion, restartApp } from './runtime'
import { depart, standIn } from './stand-in'
import { storage } from './storage'

interface Download {
  /** From 0 to 100; not called while the size isn't known. */
  progress: (percent: number) => void
  signal: AbortSignal
}

const isSecure = (address: string) => /^https:\/\//i.test(address)

/** Android only. Resolves with the status of the answer; the package lies ready when it is 200. */
export async function downloadPackage(address: string, { progress, signal }: Download): Promise<number> {
  if (!isSecure(address))
    throw new Error('安装包地址不安全')
  if (!isNative)
    return standIn.download(progress, signal)

  const { Shell } = await import('./shell')
  const listening = await Shell.addListener('downloadProgress', ({ percent }) => progress(percent))
  signal.addEventListener('abort', () => Shell.stopDownload())
  try {
    signal.throwIfAborted()
    return (await Shell.downloadPackage({ address })).status
  }
  finally {
    listening.remove()
  }
}

const updatedFrom = 'updated-from'
const installed = 'installed'

async function startEmpty() {
  await Promise.all([storage.clear(), protectedStorage.clear()])
}

/**
 * Hands the downloaded package to the system, which asks the user and takes only the maker's own.
 * Rejects when it isn't installed. The new version starts with nothing stored.
 */
export async function installPackage(): Promise<void> {
  if (isNative) {
    // Android asks nothing for an app in the background.
    if (document.hidden)
      await new Promise(resolve => document.addEventListener('visibilitychange', resolve, { once: true }))
    // The system ends the app as it replaces it.
    await storage.set(updatedFrom, installedVersion())
    const { Shell } = await import('./shell')
    try {
      await Shell.installPackage()
    }
    catch (error) {
      storage.remove(updatedFrom)
      throw error
    }
  }
  else {
    depart('install', '已安装新版本')
  }
  await startEmpty()
  restartApp()
}

/** At the start, once storage is there. */
export async function finishInstallation() {
  const before = storage.get<string>(updatedFrom)
  // What refuses to be emptied holds up no start.
  if (before && before !== installedVersion())
    await startEmpty().catch(() => {})

  const isKnown = storage.get<boolean>(installed)
  if (!isNative || system() !== 'ios' || isKnown)
    return
  // An iPhone deletes the plain storage with the app, and keeps the keychain: whoever installs the app again may be somebody else.
  // A keychain that refuses is emptied at the next start, whatever has been stored by then.
  const isUpdated = isKnown === undefined && !storage.isEmpty()
  storage.set(installed, isUpdated || await protectedStorage.clear().then(() => true, () => false))
}
