import type { CoSellingEdition } from './editions'
import type { PriceLine } from './price-table'
import type { ListingPushRequest, PlatformType, ReferencePrice } from '@/records/co-selling'
import type { Amount } from '@/records/money'
import { useBusy } from '@/framework'
import { ruleOfEach } from './price-table'

type AmountField = Exclude<keyof ReferencePrice, 'degree'>

/** What a platform says of a machine's price there. */
interface Guide {
  ask: 'queryPaiPaiReportMaxPrice' | 'queryXyYxPrice' | 'queryYsReportPrice'
  hint: readonly [label: string, field: keyof ReferencePrice]
  cap: readonly [label: string, field: AmountField]
  tooHigh: string
}

/** In the order in which prices are compared with them. */
const guides = new Map<PlatformType, Guide>([
  [3, { ask: 'queryPaiPaiReportMaxPrice', hint: ['拍拍建议价：', 'avgSellPrice'], cap: ['拍拍最高价：', 'limitPrice'], tooHigh: '拍拍定价不能高于拍拍最高价' }],
  [5, { ask: 'queryXyYxPrice', hint: ['零售建议价：', 'advantagePrice'], cap: ['零售最高价：', 'upPrice'], tooHigh: '零售定价不能高于零售最高价' }],
  [4, { ask: 'queryYsReportPrice', hint: ['鱼市对应成色：', 'degree'], cap: ['鱼市最高价：', 'upPrice'], tooHigh: '鱼市定价不能高于鱼市最高价' }],
])

/** Prices are typed in whole yuan. */
const toYuan = (fen: Amount | null | undefined) => Math.round(Number(fen ?? 0) / 100)

/** What three of the platforms advise, and the highest price that each takes. */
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
        const guide = guides.get(platType)
        if (guide)
          answers[platType] = (await busy(() => api[guide.ask](listing))).data ?? {}
      }))
    },

    /** Below a platform's line. */
    hintsOf(platType: PlatformType) {
      const guide = guides.get(platType)
      return guide && [guide.hint, guide.cap].map(([label, field]) => ({ label, text: read(platType, field) || '--' }))
    },

    rulesFor: (open: readonly PriceLine[]) => [...guides].flatMap(([platType, { cap: [, field], tooHigh }]) =>
      ruleOfEach(open.filter(line => line.platType === platType), ({ price }) => Number(price) <= (Number(read(platType, field)) || Infinity), tooHigh)),
  })
}

export type ReferencePrices = ReturnType<typeof useReferencePrices>
