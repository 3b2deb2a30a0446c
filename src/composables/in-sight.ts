import type { Ref } from 'vue'
import { watch } from 'vue'

/** A line that scrolls sideways shows what is chosen in it. */
export function keepInSight(line: Readonly<Ref<HTMLElement | null>>, chosen: () => unknown) {
  watch([line, chosen], () => {
    const choice = line.value?.querySelector('[aria-checked=true], [aria-pressed=true]')?.getBoundingClientRect()
    if (!choice)
      return
    const { left, right } = line.value!.getBoundingClientRect()
    line.value!.scrollLeft += Math.max(choice.right - right, 0) + Math.min(choice.left - left, 0)
  }, { flush: 'post' })
}
