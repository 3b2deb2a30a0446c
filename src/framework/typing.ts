import type { ObjectDirective } from 'vue'

interface Typing {
  /** How many characters a text takes; of an amount or a count, how many digits stand before the point. */
  limit?: number | string
  /** What becomes of the text. */
  clean?: (text: string) => string
  /** A whole number: what is typed behind a point is lost, and doesn't join the digits before it. A minus is taken where a rule speaks of it. */
  whole?: boolean | 'signed'
}

const typings = new WeakMap<HTMLElement, Typing>()

const isNumber = ({ inputMode }: HTMLInputElement) => inputMode === 'decimal' || inputMode === 'numeric'
const sizeOf = (input: HTMLInputElement, text: string) => isNumber(input) ? text.replace(/^-|\..*/g, '').length : text.length

/**
 * What a field, or the one within this element, makes of what is typed: `<input v-typed="{ limit: 6 }">`.
 * What was loaded stays as it is: where it is longer than the limit, it can be changed, but doesn't grow. The browser's
 * own `maxlength` would refuse the change; van-field's `maxlength` and `formatter` would change it unasked.
 */
export const vTyped: ObjectDirective<HTMLElement, Typing> = {
  created(place, { value }) {
    typings.set(place, value)

    /** What this has let stand. Another text was loaded. */
    let left: string
    /** The text before it is changed, and how long it was when it was loaded. */
    let before = ''
    let loaded = 0
    /** Where the caret stood in it: what is typed begins no later, even where the next character is the same. */
    let at = 0
    /** The user has typed a point behind a whole number, and goes on. */
    let pointed = false

    function remember({ target }: Event) {
      // A choice beside the text takes the focus, too.
      if (!(target as Element).matches('input, textarea'))
        return
      before = (target as HTMLInputElement).value
      at = (target as HTMLInputElement).selectionStart ?? before.length
      if (before !== left)
        loaded = sizeOf(target as HTMLInputElement, before)
    }

    function digitsOf(typed: string, kept: string, behind: string) {
      // As a Chinese keyboard writes them.
      const added = typed.normalize('NFKC').replaceAll('。', '.')
      pointed &&= Boolean(added) && !behind
      if (pointed || kept.includes('.'))
        return ''
      pointed = added.includes('.')
      return added.replace(typings.get(place)!.whole === 'signed' ? /\..*|[^\d-]/g : /\..*|\D/g, '')
    }

    function tidy({ target, isComposing }: Event & { isComposing?: boolean }) {
      if (isComposing)
        return
      const input = target as HTMLInputElement
      const { limit = Infinity, whole, clean = text => text } = typings.get(place)!
      const cleaned = (text: string) => clean(whole ? text.replace(/^0+(?=\d)/, '') : text)
      const end = input.selectionStart ?? input.value.length
      let start = 0
      while (start < Math.min(at, end) && input.value[start] === before[start])
        start++
      const kept = input.value.slice(0, start)
      const behind = input.value.slice(end)
      const typed = input.value.slice(start, end)
      const added = whole ? digitsOf(typed, kept, behind) : typed

      let text = cleaned(kept + added + behind)
      const excess = sizeOf(input, text) - Math.max(Number(limit), loaded)
      // A number without its last digits is another number.
      if (excess > 0)
        text = isNumber(input) ? before : cleaned(kept + added.slice(0, -excess).replace(/[\uD800-\uDBFF]$/, '') + behind)

      if (text !== input.value) {
        input.value = text
        const caret = Math.max(text.length - behind.length, 0)
        input.setSelectionRange(caret, caret)
      }
      left = before = text
    }

    // Before the field itself hears of it.
    place.addEventListener('focusin', (event) => {
      pointed = false
      remember(event)
    }, true)
    place.addEventListener('compositionstart', remember, true)
    place.addEventListener('beforeinput', event => event.isComposing || remember(event), true)
    place.addEventListener('input', tidy, true)
  },
  updated: (place, { value }) => void typings.set(place, value),
}

/** A count is typed anew: with the caret beside a "0" or a "1", a 5 would make 50 or 15. The tap places that caret first. */
export function selectCount({ target }: FocusEvent) {
  const field = target as HTMLInputElement
  const { value } = field
  // Whoever is quicker goes on with what they have typed.
  if (field.matches('.van-stepper__input, [data-count]'))
    setTimeout(() => field === document.activeElement && field.value === value && field.select())
}
