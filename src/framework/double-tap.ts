import { feedback } from './feedback'
import { topScreen } from './stack'

/** Milliseconds within which a second tap on the same place belongs to the first. */
export const doubleTap = { within: 300 }

let last = { time: 0, x: 0, y: 0, on: undefined as unknown }

/** The second half of a double tap must not hit the screen or the question that the first one brought up. */
export function dropSecondTap(event: MouseEvent) {
  // A key's click has neither a place nor a count.
  if (!event.detail)
    return
  const tap = { time: event.timeStamp, x: event.clientX, y: event.clientY, on: feedback.modals[0] ?? topScreen() }
  const belongs = tap.time - last.time < doubleTap.within && Math.hypot(tap.x - last.x, tap.y - last.y) < 30
  if (belongs && tap.on !== last.on) {
    event.stopPropagation()
    event.preventDefault()
    last.time = tap.time
    return
  }
  last = tap
}
