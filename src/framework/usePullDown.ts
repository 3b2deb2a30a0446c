import type { Screen } from './stack'
import { computed, onMounted, ref } from 'vue'
import { runHooks } from './stack'

const enough = 50

/** Pulling a screen down from its top runs its `onPullDown` hooks; without any, nothing is pulled. */
export function usePullDown(screen: Screen) {
  const pulled = ref(0)
  const refreshing = ref(false)
  /** A finger holds it; else it springs to its place. */
  const held = ref(false)
  let from: Touch | undefined

  function start({ touches, target }: TouchEvent) {
    // What scrolls on the screen itself, a list or a long text, comes first.
    let atTop = true
    for (let element = target as Element | null; element && atTop; element = element === screen.scroller ? null : element.parentElement)
      atTop = element.scrollTop <= 0
    from = atTop && !refreshing.value && screen.hooks.pullDown.length ? touches[0] : undefined
  }

  function move(event: TouchEvent) {
    if (!from)
      return
    const down = event.touches[0].clientY - from.clientY
    const sideways = Math.abs(event.touches[0].clientX - from.clientX)
    if (!pulled.value && (down <= 0 || sideways > down)) {
      from = undefined
      return
    }
    event.preventDefault()
    held.value = true
    // The further, the heavier.
    pulled.value = Math.max(0, down < enough ? down : enough + (down - enough) / 3)
  }

  async function end() {
    if (!from)
      return
    from = undefined
    held.value = false
    if (pulled.value >= enough) {
      pulled.value = enough
      refreshing.value = true
      await runHooks(screen, 'pullDown').catch(() => {})
      refreshing.value = false
    }
    pulled.value = 0
  }

  onMounted(() => {
    const element = screen.scroller!
    element.addEventListener('touchstart', start, { passive: true })
    element.addEventListener('touchmove', move, { passive: false })
    element.addEventListener('touchend', end)
    element.addEventListener('touchcancel', end)
  })

  const hint = computed(() => refreshing.value ? '正在刷新...' : pulled.value < enough ? '下拉刷新' : '松开刷新')

  return { pulled, held, refreshing, hint }
}
