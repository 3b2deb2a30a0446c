import type { ObjectDirective } from 'vue'
import { fail } from './errors'
import { topScreen } from './stack'

/**
 * The place of a value that rules call by this name: `<section v-field="['media', form.media]">`.
 * The app's own fields have it, and take `field="media"`. A mark goes as soon as the value changes.
 */
export const vField: ObjectDirective<HTMLElement, [name: string | undefined, value: unknown]> = {
  mounted(place, { value: [name] }) {
    if (name)
      place.dataset.field = name
  },
  updated(place, { value: [, now], oldValue }) {
    if (now !== oldValue![1])
      delete place.dataset.marked
  },
}

const isDrawn = (element: Element) => element.getClientRects().length > 0

/** A bar or a drawer may cover it. */
function isInSight(place: HTMLElement) {
  const { x, width, top, bottom } = place.getBoundingClientRect()
  return [top + 1, bottom - 1].every(y => place.contains(document.elementFromPoint(x + width / 2, y)))
}

/** Marks these fields on the top screen, and no others, and brings the first into sight. A message stands at its field. */
export function markFields(marks: readonly (readonly [name: string, message?: string])[]) {
  const screen = topScreen()
  const whole = screen?.popupPlace.parentElement
  if (!whole)
    return
  for (const place of whole.querySelectorAll<HTMLElement>('[data-marked]'))
    delete place.dataset.marked

  const [first] = marks.map(([name, message = '']) => {
    // A drawer may show once more what stands on the screen.
    const places = Array.from(whole.querySelectorAll<HTMLElement>(`[data-field="${name}"]`))
    for (const place of places)
      place.dataset.marked = message
    return { name, place: places.findLast(isDrawn) }
  })
  if (!first)
    return
  const { name, place } = first
  if (!place) {
    if (import.meta.env.DEV)
      fail(new Error(`A rule names the field "${name}", which the screen doesn't have`))
    return
  }

  const popups = Array.from(screen.popupPlace.querySelectorAll('[role=dialog]'))
  if (!screen.popupPlace.contains(place) && popups.some(isDrawn))
    screen.popups.at(-1)?.()
  if (!isInSight(place))
    place.scrollIntoView({ block: 'center', behavior: 'smooth' })
}
