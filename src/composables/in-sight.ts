import type { Ref } from 'vue'
import { watch } from 'vue'

/** So much of what stands beside it shows that there is more. */
const peek = 40

/**
 * A line that scrolls sideways shows what is chosen in it. When its `contents` change their width, it goes on doing so,
 * unless the user has moved the line meanwhile.
 */
export function keepInSight(line: Readonly<Ref<HTMLElement | null>>, chosen: () => unknown, contents: () => unknown = () => undefined) {
  let left = 0
  watch([line, chosen, contents], (_, [, lastChosen]) => {
    const choice = line.value?.querySelector('[aria-checked=true], [aria-pressed=true]')?.getBoundingClientRect()
    if (!choice || (chosen() === lastChosen && line.value!.scrollLeft !== left))
      return
    const sight = line.value!.getBoundingClientRect()
    line.value!.scrollLeft += Math.max(choice.right + peek - sight.right, 0) + Math.min(choice.left - peek - sight.left, 0)
    left = line.value!.scrollLeft
  }, { flush: 'post' })
}
