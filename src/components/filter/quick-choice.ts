import type { Ref } from 'vue'
import type { QuickRange } from '@/utils/common/quick-ranges'
import { computed } from 'vue'
import { quickRange } from '@/utils/common/quick-ranges'

/** For `<ChoiceChips>`: which of the choices a range is. A tap on the chosen one empties the range. */
export const useQuickChoice = (range: Ref<string[]>, choices: () => readonly QuickRange[], chosen: () => unknown) => computed({
  get: () => choices().find(name => String(quickRange(name)) === String(range.value)) ?? '',
  set(name) {
    chosen()
    range.value = name ? quickRange(name as QuickRange) : []
  },
})
