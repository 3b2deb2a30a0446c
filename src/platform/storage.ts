/*
 * Gives the app one key-value store, backed by the Preferences plugin on a phone and by
 * `localStorage` in a browser; `loadStorage` fills it with everything kept there.
 */
import { isNative } from './device'
import { keepValues } from './kept-values'

/**
 * Imported only when called, which a browser never does.
 */
const plugin = () => import('@capacitor/preferences')

const { values, load } = keepValues(isNative
  ? {
      write: async (key, value) => (await plugin()).Preferences.set({ key, value }),
      remove: async key => (await plugin()).Preferences.remove({ key }),
      clear: async () => (await plugin()).Preferences.clear(),
    }
  : {
      write: (key, text) => localStorage.setItem(key, text),
      remove: key => localStorage.removeItem(key),
      clear: () => localStorage.clear(),
    })

export const storage = values

/** Before the app mounts: from then on `storage.get` answers at once. */
export const loadStorage = () => load(async () => {
  if (!isNative)
    return Object.entries(localStorage)
  const { Preferences } = await plugin()
  const { keys } = await Preferences.keys()
  // Pairs of key and text, as `Object.entries` gives them above; one failed read rejects the whole
  // load.
  return Promise.all(keys.map(async key => [key, (await Preferences.get({ key })).value] as const))
})
