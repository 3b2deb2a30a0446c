import type { CoSellingEdition } from './editions'
import type { PriceLine } from './price-table'
import type { ListingPushRequest, PlatformType, ReferencePrice } from '@/records/co-selling'
import type { Amount } from '@/records/money'
import { useBusy } from '@/framework'
import { platformOf, priceGuides } from './platforms'
import { ruleOfEach } from './price-table'

/** Prices are typed in whole yuan. */
const toYuan = (fen: Amount | null | undefined) => Math.round(Number(fen ?? 0) / 100)

/** What some of the platforms advise, and the highest price that each takes. */
export function useReferencePrices({ api }: CoSellingEdition) {
  const known = ref<Partial<Record<PlatformType, ReferencePrice>>>({})
  const { loading, busy } = useBusy()

  const read = (platType: PlatformType, field: keyof ReferencePrice) => {
    const value = known.value[platType]?.[field]
    return field === 'degree' ? value : toYuan(value)
  }

  return reactive({
    isAsking: loading,
    forget: () => known.value = {},

    /** For the platforms that are on. One that doesn't answer keeps what was known of it. */
    ask(open: readonly PriceLine[], listing: ListingPushRequest) {
      const answers = known.value
      return Promise.all(open.map(async ({ platType }) => {
        const guide = platformOf(platType).guide
        if (guide)
          answers[platType] = (await busy(() => api[guide.ask](listing))).data ?? {}
      }))
    },

    /** Below a platform's line. */
    hintsOf(platType: PlatformType) {
      const guide = platformOf(platType).guide
      return guide && [guide.hint, guide.cap].map(([label, field]) => ({ label, text: read(platType, field) || '--' }))
    },

    rulesFor: (open: readonly PriceLine[]) => priceGuides.flatMap(({ platType, cap: [, field], tooHigh }) =>
      ruleOfEach(open.filter(line => line.platType === platType), ({ price }) => Number(price) <= (Number(read(platType, field)) || Infinity), tooHigh)),
  })
}

export type ReferencePrices = ReturnType<typeof useReferencePrices>
