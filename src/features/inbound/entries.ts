import type { InboundForm } from './form'
import { askBeforeLoss } from '@/composables/leaving'
import { useScreen } from '@/framework'

/** Each entry as text; an empty one is as good as none. */
const textsOf = (form: InboundForm) => Object.fromEntries(Object.entries(form)
  .map(([field, entry]) => [field, JSON.stringify(entry, (_, value) => value || undefined)]))

/** Asks before entries get lost: on a user's back, and wherever else `mayGo` is called. */
export function useEntries(form: InboundForm) {
  let begun = textsOf(form)
  const isTouched = () => Object.entries(textsOf(form)).some(([field, text]) => text !== begun[field])

  // The usual branch and supplier come by themselves.
  for (const field of ['shopId', 'shopName', 'channelId', 'channelName'] as const)
    watch(() => form[field], () => begun[field] = textsOf(form)[field], { once: true })

  const mayGo = askBeforeLoss(isTouched)
  useScreen().guardBack(async () => !await mayGo())

  return {
    mayGo,
    /** For what the app itself fills in. */
    fill(change: () => unknown) {
      const wasTouched = isTouched()
      change()
      if (!wasTouched)
        begun = textsOf(form)
    },
  }
}
