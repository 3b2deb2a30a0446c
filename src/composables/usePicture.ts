import { computed, ref } from 'vue'

/**
 * A picture that may be missing or fail to load: `<img :src="picture" @error="lose">`.
 * `fallback` takes its place; without one, `picture` is undefined then.
 */
export function usePicture<Fallback extends string | undefined = undefined>(address: () => string | null | undefined, fallback?: Fallback) {
  const lost = ref<string | null>()
  return {
    picture: computed(() => {
      const wanted = address()
      return wanted && wanted !== lost.value ? wanted : fallback as Fallback
    }),
    /** Another address is tried again. */
    lose: () => void (lost.value = address()),
  }
}
