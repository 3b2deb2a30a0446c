import { isNative } from './device'
import { keepValues } from './kept-values'

async function plugin() {
  const found = await import('@aparajita/capacitor-secure-storage')
  // Otherwise encrypted backups of an iPhone carry the secrets on. Readable when locked, for the page may start again then.
  await found.SecureStorage.setDefaultKeychainAccess(found.KeychainAccess.afterFirstUnlockThisDeviceOnly)
  return found
}

const { values, load } = keepValues(isNative
  ? {
      write: async (key, text) => (await plugin()).SecureStorage.setItem(key, text),
      remove: async key => (await plugin()).SecureStorage.removeItem(key),
      clear: async () => (await plugin()).SecureStorage.clear(),
    }
  // A browser has no place for secrets: there they live as long as the page.
  : { write() {}, remove() {}, clear() {} })

/** For credentials: the keychain of iOS, the keystore of Android. */
export const protectedStorage = values

/** Before the app mounts: from then on `protectedStorage.get` knows these keys. */
export async function loadProtected(keys: string[]) {
  if (!isNative)
    return
  const { SecureStorage } = await plugin()
  await load(() => Promise.all(keys.map(async key => [key, await SecureStorage.getItem(key).catch((error) => {
    // On a phone restored from a backup the old secrets are there and their key is not.
    console.error('Protected value not readable:', key, error)
    return null
  })] as const)))
}
