import type { StocktakingCounts } from '@/records/stocktaking'

/** What a batch has come to, "--" until it is known. While it runs, what isn't in stock counts as found, too. */
export function figuresOf(counts: StocktakingCounts | undefined, finished: boolean) {
  const none = '--'
  return {
    ended: counts?.stocktakingEndTime ?? none,
    expected: counts?.shouldStocktakingNum ?? none,
    uncounted: counts?.notStocktakingNum ?? none,
    counted: counts?.stocktakingNum ?? none,
    marked: counts?.notInStockNum ?? none,
    found: counts ? counts.stocktakingNum + (finished ? 0 : counts.notInStockNum) : none,
  }
}

export type BatchFigures = ReturnType<typeof figuresOf>
