import { ref, watch } from 'vue'
import { storage } from '@/platform/storage'

/**
 * Whether the back office has something for a screen, as it said at the last visit, until it says it again:
 * so what is only there for some keeps its place, and nothing moves under a finger.
 */
export function useLastAnswer(key: string, atFirst = false) {
  const answer = ref(storage.get<boolean>(key) ?? atFirst)
  watch(answer, now => storage.set(key, now))
  return answer
}
