import type { CoSellingEdition } from './editions'
import type { Rule } from '@/framework'
import type { PlatformPriceLine, PlatformQuote, PlatformType } from '@/records/co-selling'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import type { StoreMachine } from '@/records/stock'
import { platformIcons } from '@/service/settings'
import { sentAmount, typedAmount } from '@/utils/common/amounts'
import { sameId } from '@/utils/common/ids'
import { positiveIntegerPattern } from '@/utils/common/patterns'
import { platformName } from './platforms'

/** What a machine costs on one platform. */
export interface PriceLine {
  platType: PlatformType
  /** Whole yuan, as typed. */
  price: string
  on: boolean
  estimate?: Estimate
  /** Estimates need it, also where the user may not see it. */
  totalCost: Amount
  brandName: string
  /** Of the listing's line, where there is a listing. */
  id?: Id
  /** What it costs there: as long as `price` is the same, the user hasn't touched it. */
  listedPrice?: string
}

/** What is left of a price, and of no other. */
interface Estimate extends Pick<PlatformQuote, 'receivedPrice' | 'profitAmount'> {
  price: string
}

/** As a field begins with it: whole yuan, even if "2510.00" arrives. Who may not see the price types one. */
export const typedPrice = (amount: Amount | null | undefined) => typedAmount(Number(sentAmount(amount ?? 0)))

/** What a store's machine has cost, and what it is offered for. Some replies have these amounts only as they are shown. */
export const stockAmountsOf = (machine: StoreMachine) => ({
  totalCost: machine.totalCostNot ?? machine.totalCost,
  retailAmount: machine.retailAmountNot ?? machine.retailAmount,
  wholesaleAmount: machine.wholesaleAmountNot ?? machine.wholesaleAmount,
})

/** None while the newest price is still to be asked for. */
export const estimateOf = ({ price, estimate }: PriceLine) => estimate?.price === price ? estimate : undefined

export const fieldOf = ({ platType }: PriceLine) => `price-${platType}`

/** The rule for each line in turn, so that the one which breaks it is marked. */
export const ruleOfEach = (lines: readonly PriceLine[], holds: (line: PriceLine) => unknown, message: string): Rule<unknown>[] =>
  lines.map(line => [() => holds(line), message, fieldOf(line)])

/** `listed`: platforms are named as in lists of listings. */
export function toRequestLine(line: PriceLine, listed = false): PlatformPriceLine {
  const { platType, price, on, totalCost, brandName, id } = line
  const { receivedPrice, profitAmount } = estimateOf(line) ?? {}
  const cost = sentAmount(totalCost)
  return {
    platType,
    platName: platformName(platType, listed),
    platIcon: platformIcons[platType - 1] ?? '',
    retailAmount: price,
    receivedPrice: sentAmount(receivedPrice ?? ''),
    totalCost: cost,
    // Without a cost there is no profit to tell.
    profitAmount: cost === '' ? '' : sentAmount(profitAmount ?? ''),
    brandName,
    ...id === undefined ? { switch: on } : { id },
  }
}

/** A price for each platform, and what will be left of it: `<PriceTable>` shows them. `listed` as for `toRequestLine`. */
export function usePriceTable({ api }: CoSellingEdition, listed = false) {
  const lines = ref<PriceLine[]>([])
  const uniform = ref('')
  const failed = ref(false)

  const open = computed(() => lines.value.filter(({ on }) => on))
  const priced = computed(() => open.value.filter(({ price }) => positiveIntegerPattern.test(price)))
  const question = computed(() => priced.value.map(({ platType, price }) => `${platType} ${price}`).join())
  const isComplete = computed(() => priced.value.every(estimateOf))

  async function estimate() {
    const asked = question.value
    const prices = priced.value.map(line => ({ line, price: line.price }))
    failed.value = false
    if (!prices.length)
      return
    try {
      const { data } = await api.getPrice({ priceReqList: prices.map(({ line }) => toRequestLine(line, listed)) })
      for (const { line, price } of prices) {
        const quote = data.find(({ platType }) => sameId(platType, line.platType))
        // The price may have changed meanwhile. A platform that tells nothing new keeps what it has said of this one.
        if (line.price === price && (quote || !estimateOf(line)))
          line.estimate = { price, receivedPrice: quote?.receivedPrice, profitAmount: quote?.profitAmount }
      }
    }
    catch (error) {
      failed.value = asked === question.value
      throw error
    }
  }

  // New lines are asked for at once, typed prices when the typing has ended.
  watch([lines, question], ([now], [before], onCleanup) => {
    failed.value = false
    if (isComplete.value)
      return
    const timer = setTimeout(estimate, now === before ? 1000 : 0)
    onCleanup(() => clearTimeout(timer))
  })

  return reactive({
    lines,
    uniform,
    /** The lines that are on. */
    open,
    /** Every price that can be right has its estimate. */
    isComplete,
    /** An estimate is on its way, or about to be asked for. */
    isWaiting: computed(() => !isComplete.value && !failed.value),
    estimate,
    begin(now: PriceLine[]) {
      uniform.value = ''
      lines.value = now
    },
    /** One price for all that are on. */
    fill(price: string) {
      uniform.value = price
      for (const line of open.value)
        line.price = price
    },
    turn(line: PriceLine, on: boolean) {
      Object.assign(line, { on, price: '' })
    },
  })
}

/** As `usePriceTable` answers them. */
export type Prices = ReturnType<typeof usePriceTable>
