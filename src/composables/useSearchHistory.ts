import { ref } from 'vue'
import { storage } from '@/platform/storage'

/**
 * What was searched for on this phone, each text once. The key names the search and, unless they share it, the user.
 * The oldest stands first; with a `limit` the newest does, and the oldest go.
 */
export function useSearchHistory(key: string, limit?: number) {
  const texts = ref(storage.get<string[]>(key) ?? [])

  function keep(now: string[]) {
    texts.value = now
    storage.set(key, now)
  }

  function add(text: string) {
    if (!limit)
      return keep([...texts.value, text])
    const now = [text, ...texts.value]
    keep(now.length > limit ? now.slice(0, limit - 1) : now)
  }

  return {
    get texts() { return texts.value },
    record: (text: string) => texts.value.includes(text) || add(text),
    clear: () => keep([]),
  }
}

export type SearchHistory = ReturnType<typeof useSearchHistory>
