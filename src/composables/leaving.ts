import { watch } from 'vue'
import { modal, useScreen } from '@/framework'

/** Whether the user leaves although entries get lost. */
export const leavesBehind = async (entries = '已填写的内容', stay = '继续填写') => !!await modal({
  content: `离开后，${entries}不会保留`,
  confirmText: '离开',
  cancelText: stay,
  danger: true,
})

/**
 * Asks before a user's back loses what they have changed since the screen came, and wherever else the returned question
 * is put. An editor that waits for its record has no `entries` until then.
 */
export function guardEntries(entries: () => unknown, ...words: Parameters<typeof leavesBehind>) {
  const text = () => JSON.stringify(entries())
  let begun = text()
  if (begun === undefined)
    watch(text, now => begun = now, { once: true })
  const mayGo = async () => text() === begun || await leavesBehind(...words)
  useScreen().guardBack(async () => !await mayGo())
  return mayGo
}
