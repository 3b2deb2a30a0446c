import { watch } from 'vue'
import { modal, useScreen } from '@/framework'

/** Whether the user leaves although entries get lost. */
export const leavesBehind = async (entries = '已填写的内容', stay = '继续填写') => !!await modal({
  content: `离开后，${entries}不会保留`,
  confirmText: '离开',
  cancelText: stay,
  danger: true,
})

/** Fields write back what they show: a number as its text, and nothing as an empty text. Neither is a change. */
const asShown = (_: string, value: unknown) => typeof value === 'number' ? String(value) : value === '' || value === null ? undefined : value

/**
 * Asks before a user's back loses what they have changed since the screen came, and wherever else the returned question
 * is put. There are no `entries` while an editor waits for its record, nor when all of them are saved.
 */
export function guardEntries(entries: () => unknown, ...words: Parameters<typeof leavesBehind>) {
  const text = () => JSON.stringify(entries(), asShown)
  let begun = text()
  if (begun === undefined)
    watch(text, now => begun = now, { once: true })
  const mayGo = async () => [begun, undefined].includes(text()) || await leavesBehind(...words)
  useScreen().guardBack(async () => !await mayGo())
  return mayGo
}
