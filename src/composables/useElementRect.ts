import { getCurrentInstance, onMounted, onScopeDispose, reactive } from 'vue'

export interface ElementRect {
  left: number
  top: number
  right: number
  bottom: number
  width: number
  height: number
  dataset: Record<string, string | undefined>
  id: string
}

const measure = (element: HTMLElement): ElementRect => {
  const { left, top, right, bottom, width, height } = element.getBoundingClientRect()
  return { left, top, right, bottom, width, height, dataset: { ...element.dataset }, id: element.id }
}

/**
 * Measures elements of the calling component, so that it can size what scrolls to the rest of the window.
 * Measures by itself once the first layout stands; call `init` when the layout has changed.
 */
export function useElementRect(selector: string, all = false) {
  const size = reactive<ElementRect>({ left: 0, top: 0, right: 0, bottom: 0, width: 0, height: 0, dataset: {}, id: '' })
  const allSize = reactive<ElementRect[]>([])
  const instance = getCurrentInstance()!

  function init() {
    // A component with several roots has its parent's element around them.
    const root = instance.subTree.el as Element | null
    const within = root instanceof HTMLElement ? root : root?.parentElement
    if (!within)
      return
    const found = [...(within.matches(selector) ? [within] : []), ...within.querySelectorAll<HTMLElement>(selector)].map(measure)
    if (all)
      allSize.splice(0, allSize.length, ...found)
    if (found.length)
      Object.assign(size, found[0])
  }

  let timer: ReturnType<typeof setTimeout> | undefined
  onMounted(() => timer = setTimeout(init, 50))
  onScopeDispose(() => clearTimeout(timer))

  return { init, size, allSize }
}
