import type { LookupEdition } from './editions'
import { modal, useLatest, useScreen } from '@/framework'

/** What is left for lookups, and the way to more. It is read at each show while it is `shown`. */
export function usePoints({ getPoints, recharge }: LookupEdition, shown = () => true) {
  const { open, onEachShow } = useScreen()
  const newest = useLatest()
  /** Undefined until it is known. */
  const score = ref<number>()

  async function read() {
    score.value = (await newest(getPoints)).data.score ?? 0
  }
  // Some may have been bought or spent meanwhile.
  onEachShow(() => shown() && read())

  return {
    score,
    read,
    buy() {
      if (recharge)
        open(recharge.screen)
      else
        modal({ content: '请前往PC端充值', cancelText: '' })
    },
  }
}
