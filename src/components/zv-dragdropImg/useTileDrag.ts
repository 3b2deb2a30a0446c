import { onScopeDispose, ref } from 'vue'

interface TileDragOptions {
  columns: number
  /** How many tiles there are. */
  count: () => number
  /** Called when a tile has been dropped at another place. */
  move: (from: number, to: number) => void
}

/** Milliseconds that a finger rests on a tile to lift it. */
const rest = 250
/** A finger trembles: so many pixels are still a tap. */
const tremble = 5

/**
 * Square tiles in rows that are put in order by dragging. A tile follows a mouse, a finger that moves sideways,
 * and one that has rested on it before; any other finger scrolls the screen.
 * While a tile moves, only its own `translate` is written.
 */
export function useTileDrag({ columns, count, move }: TileDragOptions) {
  /** The place of the tile in hand, and the one over which it hangs; -1 without one. */
  const from = ref(-1)
  const to = ref(-1)
  let press: { pointer: number, tile: HTMLElement, place: number, x: number, y: number } | undefined
  let dragged = false
  let timer: ReturnType<typeof setTimeout>

  function lift() {
    from.value = to.value = press!.place
  }

  function cancel() {
    clearTimeout(timer)
    if (press)
      press.tile.style.translate = ''
    press = undefined
    from.value = to.value = -1
  }
  onScopeDispose(cancel)

  function grab(event: PointerEvent, place: number) {
    if (!event.isPrimary || event.button !== 0)
      return
    cancel()
    dragged = false
    press = { pointer: event.pointerId, tile: event.currentTarget as HTMLElement, place, x: event.clientX, y: event.clientY }
    if (event.pointerType !== 'mouse')
      timer = setTimeout(lift, rest)
  }

  function drag(event: PointerEvent) {
    if (press?.pointer !== event.pointerId)
      return
    const x = event.clientX - press.x
    const y = event.clientY - press.y
    if (!dragged) {
      if (Math.hypot(x, y) < tremble)
        return
      if (from.value < 0 && event.pointerType !== 'mouse' && Math.abs(y) > Math.abs(x))
        return cancel()
      clearTimeout(timer)
      lift()
      dragged = true
      const grid = event.currentTarget as HTMLElement
      grid.setPointerCapture(event.pointerId)
    }
    press.tile.style.translate = `${x}px ${y}px`

    const size = press.tile.offsetWidth
    const column = press.place % columns + Math.round(x / size)
    const row = Math.floor(press.place / columns) + Math.round(y / size)
    const over = Math.max(0, row) * columns + Math.min(Math.max(0, column), columns - 1)
    to.value = Math.min(over, count() - 1)
  }

  function release(event: PointerEvent) {
    if (press?.pointer !== event.pointerId)
      return
    const [start, end] = [from.value, to.value]
    cancel()
    if (start !== end)
      move(start, end)
  }

  /** Keeps the screen from scrolling, from refreshing and from going back under a drag. */
  function guard(event: TouchEvent) {
    if (event.type === 'touchmove' && from.value >= 0) {
      event.preventDefault()
      event.stopPropagation()
    }
    else if (event.type === 'touchend' && dragged) {
      dragged = false
      event.stopPropagation()
    }
  }

  return {
    from,
    /** The place where a tile lies meanwhile: the others make room for the one in hand. */
    placeOf(place: number) {
      if (place > from.value && place <= to.value)
        return place - 1
      return place < from.value && place >= to.value ? place + 1 : place
    },
    /** For each tile's `pointerdown`. */
    grab,
    /** For the grid around them. */
    listeners: { pointermove: drag, pointerup: release, pointercancel: cancel, touchmove: guard, touchend: guard },
    /** Puts the tile in hand back. */
    cancel,
  }
}
