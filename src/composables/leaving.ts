import { onScopeDispose, watch } from 'vue'
import { modal, useScreen } from '@/framework'

/** Whether the user leaves although entries get lost. */
const leavesBehind = async (entries = '已填写的内容', stay = '继续填写') => !!await modal({
  content: `离开后，${entries}不会保留`,
  confirmText: '离开',
  cancelText: stay,
  danger: true,
})

/** Fields write back what they show: a number as its text, and nothing as an empty text. Neither is a change. */
export const asShown = (_: string, value: unknown) => typeof value === 'number' ? String(value) : value === '' || value === null ? undefined : value

const forms = new Set<() => boolean>()

/** Whether any form, on whatever screen, holds what isn't saved. */
export const hasEntries = () => [...forms].some(isTouched => isTouched())

/** As long as there are such entries, the app doesn't start afresh by itself. */
export function noteEntries(isTouched: () => boolean) {
  forms.add(isTouched)
  onScopeDispose(() => forms.delete(isTouched))
}

/** The returned question is put wherever entries would get lost; without any, nobody is asked. */
export function askBeforeLoss(isTouched: () => boolean, ...words: Parameters<typeof leavesBehind>) {
  noteEntries(isTouched)
  return async () => !isTouched() || await leavesBehind(...words)
}

/**
 * Asks before a user's back loses what they have changed since the screen came, and wherever else the returned question
 * is put. There are no `entries` while an editor waits for its record, nor when all of them are saved.
 */
export function guardEntries(entries: () => unknown, ...words: Parameters<typeof leavesBehind>) {
  const text = () => JSON.stringify(entries(), asShown)
  let begun = text()
  if (begun === undefined)
    watch(text, now => begun = now, { once: true })
  const mayGo = askBeforeLoss(() => ![begun, undefined].includes(text()), ...words)
  useScreen().guardBack(async () => !await mayGo())
  return mayGo
}
