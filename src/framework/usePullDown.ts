import type { Ref } from 'vue'
import type { Screen } from './stack'
import { computed, onMounted, onScopeDispose, ref } from 'vue'
import { runHooks } from './stack'

const enough = 50

/** Pulling a screen down from its top runs its `onPullDown` hooks; without any, nothing is pulled. */
export function usePullDown(scroller: Readonly<Ref<HTMLElement | null>>, screen: Screen) {
  const pulled = ref(0)
  const refreshing = ref(false)
  let from: Touch | undefined

  function start({ touches }: TouchEvent) {
    const atTop = scroller.value!.scrollTop <= 0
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
    // The further, the heavier.
    pulled.value = Math.max(0, down < enough ? down : enough + (down - enough) / 3)
  }

  async function end() {
    if (!from)
      return
    from = undefined
    if (pulled.value >= enough) {
      pulled.value = enough
      refreshing.value = true
      await runHooks(screen, 'pullDown').catch(() => {})
      refreshing.value = false
    }
    pulled.value = 0
  }

  onMounted(() => {
    const element = scroller.value!
    element.addEventListener('touchstart', start, { passive: true })
    element.addEventListener('touchmove', move, { passive: false })
    element.addEventListener('touchend', end)
    element.addEventListener('touchcancel', end)
  })
  onScopeDispose(() => from = undefined)

  const hint = computed(() => refreshing.value ? '正在刷新...' : pulled.value < enough ? '下拉刷新' : '松开刷新')

  return { pulled, hint }
}
