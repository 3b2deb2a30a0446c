import type { ToastOptions } from './feedback'
import { computed, onScopeDispose, ref } from 'vue'
import { Reported } from './errors'
import { modal, toast } from './feedback'
import { markFields } from './fields'
import { back, topScreen } from './stack'

/** What must hold, what the user is told when it doesn't, and the field where it is mended. */
export type Rule<Form> = readonly [holds: (form: Form) => unknown, message: string, field?: string]

interface RuleOptions extends ToastOptions {
  /** Looks at all rules, and each that fails says so at its field, too. */
  each?: boolean
}

/** The first rule that fails is a toast and marks its field; the rest isn't looked at. */
export function passes<Form>(rules: readonly Rule<Form>[], form: Form, { each, ...options }: RuleOptions = {}): boolean {
  const fails = ([holds]: Rule<Form>) => !holds(form)
  const first = rules.find(fails)
  const broken = each ? rules.filter(fails) : first ? [first] : []
  markFields(broken.flatMap(([, message, field]) => field ? [[field, each ? message : '']] : []))
  if (first)
    toast(first[1], options)
  return !first
}

/** A moment after a screen has its first picture: what it needs only later begins then, and a tap comes first. Never, if the screen has gone. */
export function firstPicture(): Promise<void> {
  let gone = false
  onScopeDispose(() => gone = true)
  return new Promise(resolve => requestAnimationFrame(() => setTimeout(() => gone || resolve(), 50)))
}

/** Puts the keyboard away; what a field does when it is left is done. */
export const leaveField = () => (document.activeElement as HTMLElement | null)?.blur()

/** Counts the calls under way; `loading` holds until the last has ended, well or badly. */
export function useBusy() {
  const calls = ref(0)
  return {
    loading: computed(() => calls.value > 0),
    async busy<Result>(call: () => Promise<Result>): Promise<Result> {
      calls.value++
      try {
        return await call()
      }
      finally {
        calls.value--
      }
    },
  }
}

/** A newer call has taken the place of this one. */
export class Superseded extends Reported {}

/**
 * Only the newest call counts: an older one, or one that outlives its component,
 * rejects quietly, so that the code behind it doesn't run.
 */
export function useLatest() {
  let newest = 0
  onScopeDispose(() => newest = Number.NaN)
  return async <Result>(call: () => Promise<Result>): Promise<Result> => {
    const mine = ++newest
    const superseded = () => {
      if (mine !== newest)
        throw new Superseded('Superseded by a newer call')
    }
    try {
      const result = await call()
      superseded()
      return result
    }
    catch (error) {
      superseded()
      throw error
    }
  }
}

/** A screen without its id often asks several things at once. */
const told = new WeakSet<object>()

/** Runs a call that needs an id. Without one the user is told, and the screen goes back. */
export async function withId<Result>(id: unknown, call: () => Promise<Result>, missing = '参数异常，请重试或截图给客服反馈'): Promise<Result> {
  if (id && id !== 'undefined' && id !== 'null')
    return call()
  const screen = topScreen()
  if (screen && !told.has(screen)) {
    told.add(screen)
    modal({ content: missing, cancelText: '' })
      .then(() => screen === topScreen() && back())
  }
  throw new Reported('Missing id')
}
