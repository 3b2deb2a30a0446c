import type { Ref } from 'vue'
import { ref, shallowRef } from 'vue'

/** What a chip says of some fields. Without a text there is nothing to say. */
export interface Said<Fields> {
  text: string | number | false | undefined
  fields: readonly (keyof Fields)[]
  /** What makes no sense without them, and goes with them. */
  besides?: readonly (keyof Fields)[]
}

/** "3 型号": of several, a chip gives the count. */
export const several = (values: unknown[], name: string) => values.length > 0 && `${values.length} ${name}`

const alike = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

/**
 * What a list is narrowed to, and beside it what the user is choosing: panels write into `draft`,
 * and "确认" applies it. Until then, heads and chips show what has been chosen, but pale.
 */
export function useFilter<Fields extends object>(empty: () => Fields) {
  const draft = ref(empty()) as Ref<Fields>
  const inForce = shallowRef(empty())

  const everything = () => Object.keys(empty()) as (keyof Fields)[]
  const copy = <Value>(value: Value): Value => value === undefined ? value : JSON.parse(JSON.stringify(value))
  const take = (from: Fields, fields: readonly (keyof Fields)[]) =>
    Object.fromEntries(fields.map(field => [field, copy(from[field])])) as Partial<Fields>

  const filter = {
    get draft() { return draft.value },
    /** What the list follows. */
    get inForce() { return inForce.value },
    /** The list follows these fields from now on, or all. */
    apply(...fields: (keyof Fields)[]) {
      inForce.value = { ...inForce.value, ...take(draft.value, fields.length ? fields : everything()) }
    },
    /** Empties these fields of the draft, or all. */
    clear(...fields: (keyof Fields)[]) {
      Object.assign(draft.value, take(empty(), fields.length ? fields : everything()))
    },
    /** The list doesn't follow the draft in these fields yet. */
    waits: (...fields: (keyof Fields)[]) => fields.some(field => !alike(draft.value[field], inForce.value[field])),
    /** The list is narrowed by these fields. */
    holds: (...fields: (keyof Fields)[]) => fields.some(field => !alike(inForce.value[field], empty()[field])),
    /** For a `FilterHead`: it is coloured while something is chosen under it, and pale until the list follows. */
    head: (...fields: (keyof Fields)[]) => ({ marked: filter.holds(...fields) || filter.waits(...fields), pale: filter.waits(...fields) }),
    /** What a head says: of the draft, and where that is silent, of what is still in force. */
    says: (describe: (fields: Fields) => string) => describe(draft.value) || describe(inForce.value),
    /** For `FilterChips`. What was emptied stays, pale, until the list follows: each call describes the same chips, some without a text. */
    chips(describe: (fields: Fields) => readonly Said<Fields>[], remove: (fields: readonly (keyof Fields)[]) => unknown) {
      const before = describe(inForce.value)
      return describe(draft.value)
        .map(({ text, fields, besides = [] }, at) => ({
          text: String(text || before[at]!.text || ''),
          pale: filter.waits(...fields),
          remove: () => remove([...fields, ...besides]),
        }))
        .filter(({ text }) => text)
    },
  }
  return filter
}
