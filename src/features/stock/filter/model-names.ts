import type { Ref } from 'vue'
import type { Id } from '@/records/reply'
import type { StockModelName } from '@/records/stock'
import { computed } from 'vue'

/** The models chosen in a filter that goes by their names. What the back office is asked about one goes by `idOf`. */
export function useModelNames(names: Ref<string[]>) {
  const ids = new Map<string, Id>()
  /** Empty for one that was typed by hand. */
  const idOf = (name: string) => ids.get(name) ?? ''

  const models = computed<StockModelName[]>({
    get: () => names.value.map(productName => ({ productName, productId: idOf(productName) })),
    set(chosen) {
      for (const { productName, productId } of chosen)
        ids.set(productName, productId ?? '')
      names.value = chosen.map(({ productName }) => productName)
    },
  })
  return { models, idOf }
}
