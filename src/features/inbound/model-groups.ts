import type { InboundForm } from './form'
import type { ProductPropertyGroup } from '@/records/catalogue'
import { ref } from 'vue'
import { useBusy, useLatest } from '@/framework'
import { expectedGroups, getPropertyGroups } from './property-groups'

interface ModelGroupsOptions {
  /** What isn't said of such a machine. */
  without: () => string[]
  /** Puts what is known of the machine into the form. */
  fill: (groups: ProductPropertyGroup[]) => void
}

/** What can be said of a machine of the form's model. Nothing is known of a new model until `load` has ended. */
export function useModelGroups(form: Pick<InboundForm, 'model'>, { without, fill }: ModelGroupsOptions) {
  const { loading, busy } = useBusy()
  const groups = ref<ProductPropertyGroup[]>()
  const newest = useLatest()

  return {
    get known() { return groups.value },
    /** Keeps the room of those that are on their way. */
    get shown() { return groups.value ?? expectedGroups(without()) },
    get loading() { return loading.value },
    async load() {
      groups.value = undefined
      const found = await busy(() => newest(() => getPropertyGroups(form.model.productId, without())))
      fill(found)
      groups.value = found
    },
  }
}

export type ModelGroups = ReturnType<typeof useModelGroups>
