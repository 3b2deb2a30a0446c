import { feedback } from './feedback'
import { topScreen } from './stack'

/** Milliseconds within which a second tap on the same place belongs to the first. */
export const doubleTap = { within: 500 }

interface Tap {
  time: number
  x: number
  y: number
  on: unknown
  button: Element | null
}
let last: Tap = { time: 0, x: 0, y: 0, on: undefined, button: null }

/** The button that was tapped has gone, moved, or lies under something now. */
const hasGone = ({ button, x, y }: Tap) => !!button && !button.contains(document.elementFromPoint(x, y))

/** The second half of a double tap must not hit what the first one brought under the finger. */
export function dropSecondTap(event: MouseEvent) {
  // A key's click has neither a place nor a count.
  if (!event.detail)
    return
  const tap: Tap = {
    time: event.timeStamp,
    x: event.clientX,
    y: event.clientY,
    on: feedback.modals[0] ?? topScreen(),
    button: (event.target as Element).closest('button'),
  }
  const belongs = tap.time - last.time < doubleTap.within && Math.hypot(tap.x - last.x, tap.y - last.y) < 30
  if (belongs && (tap.on !== last.on || (tap.button !== last.button && hasGone(last)))) {
    event.stopPropagation()
    event.preventDefault()
    last.time = tap.time
    return
  }
  last = tap
}
