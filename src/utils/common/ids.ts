import type { Id } from '@/records/reply'

/** Ids arrive as numbers or as text. An empty or absent id is the same as no other. */
export function sameId(one: Id | null | undefined, other: Id | null | undefined): boolean {
  return String(one ?? '') !== '' && String(one) === String(other)
}

/** Phone numbers, cards and the like may arrive as numbers, too; where there is none, the text is empty. */
export const asText = (number: Id | null | undefined) => String(number ?? '')

/** A code as a form holds it: its text, or the form's own where a record has none. Compare codes like ids. */
export const codeText = <Code extends string>(code: Id | null | undefined, usual: Code) => (asText(code) || usual) as Code

/** The same for a form whose codes are numbers; undefined where nobody has said yet. */
export function codeNumber(code: Id | null | undefined): number | undefined
export function codeNumber<Code extends number>(code: Id | null | undefined, usual: Code): Code
export function codeNumber(code: Id | null | undefined, usual?: number) {
  return asText(code) ? Number(code) : usual
}

export const holdsId = (ids: readonly Id[], id: Id | null | undefined) => ids.some(other => sameId(other, id))

/** The list with the value at its end, or without it where it was there. */
export const toggled = <Value extends Id>(list: readonly Value[], value: Value): Value[] =>
  holdsId(list, value) ? list.filter(other => !sameId(other, value)) : [...list, value]
