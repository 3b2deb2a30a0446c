import { isNative } from './device'
import { protectedStorage } from './protected-storage'
import { storage } from './storage'

/** Backups take a phone's plain storage along; in a browser nothing else outlives a reload. */
const place = isNative ? protectedStorage : storage

export const keepToken = (key: string, token: string) => place.set(key, token)

export function forgetToken(key: string) {
  for (const any of [storage, protectedStorage])
    any.remove(key)
}

/** Of whoever is signed in, or nothing. */
export function keptToken(key: string): string {
  if (isNative) {
    // An earlier version kept it in the plain storage.
    const plain = storage.get<string>(key)
    if (plain) {
      protectedStorage.set(key, plain).then(() => storage.remove(key), () => {})
      return plain
    }
  }
  return place.get<string>(key) ?? ''
}
