import type { Ref } from 'vue'
import type { Edition } from '@/features/edition'
import type { QualityReportForm, QualityTemplate } from '@/records/quality'

/** Keeps the grade in a report up with its answers. What it returns is true while one is on its way. */
export function useGrading(api: Edition['api'], form: QualityReportForm, template: Readonly<Ref<QualityTemplate | null | undefined>>) {
  /** Only the newest counts: an older one that is late or lost holds up nobody. */
  const lookup = shallowRef<ReturnType<typeof api.selectFinenessByIds>>()

  async function grade() {
    const { templateId, templateType, reportList, goodsLevel, productId } = form
    if (!template.value || !reportList.length)
      return
    const mine = api.selectFinenessByIds({ templateId, templateType, reportList, customFineness: goodsLevel, productId })
    lookup.value = mine
    try {
      const { data } = await mine
      if (mine !== lookup.value)
        return
      form.finenessValue = data.fineness
      form.finenessPrefix = data.prefix
      form.finenessSuffix = data.suffix
      form.finenessContent = data.errorMsg
    }
    finally {
      if (mine === lookup.value)
        lookup.value = undefined
    }
  }
  watch(() => [template.value?.templateId, form.reportList], () => void grade(), { deep: true })

  return computed(() => lookup.value !== undefined)
}
