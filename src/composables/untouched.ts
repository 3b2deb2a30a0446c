import { asShown } from './leaving'

/**
 * Knows what the user has left alone in a form that is saved as a whole: a colleague may have changed it since.
 * Fields of one group say something only together, so they are changed together, too.
 */
export function followUntouched(form: () => object, groups: readonly (readonly string[])[] = []) {
  const entries = () => form() as Record<string, unknown>
  const textOf = (field: string) => JSON.stringify(entries()[field], asShown)
  let untouched = new Map<string, string>()

  /** As the form stands, the user has changed nothing of these. */
  function note(fields = Object.keys(form())) {
    untouched = new Map(fields.map(field => [field, textOf(field)]))
  }

  return {
    note: () => note(),
    /** `fill` fills the form anew, and what the user has changed stays. If the save gets no answer, going back to the old entry is a change, too. */
    refill(fill: () => unknown) {
      const isSame = (field: string) => untouched.has(field) && untouched.get(field) === textOf(field)
      const same = [...untouched.keys()].filter(field => (groups.find(group => group.includes(field)) ?? [field]).every(isSame))
      const typed = Object.entries(entries()).filter(([field]) => !same.includes(field))
      fill()
      Object.assign(entries(), Object.fromEntries(typed))
      note(same)
    },
  }
}
