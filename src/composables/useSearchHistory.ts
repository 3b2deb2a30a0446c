import { ref } from 'vue'
import { storage } from '@/platform/storage'

/** What was searched for on this phone, oldest first, each text once. The key names the search and the user. */
export function useSearchHistory(key: string) {
  const texts = ref(storage.get<string[]>(key) ?? [])

  function keep(now: string[]) {
    texts.value = now
    storage.set(key, now)
  }

  return {
    get texts() { return texts.value },
    record: (text: string) => texts.value.includes(text) || keep([...texts.value, text]),
    clear: () => keep([]),
  }
}

export type SearchHistory = ReturnType<typeof useSearchHistory>
