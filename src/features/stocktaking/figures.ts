import type { StocktakingCounts } from '@/records/stocktaking'

/** What a batch has come to, "--" until it is known. While it runs, what isn't in stock counts as found, too. */
export function figuresOf(counts: StocktakingCounts | undefined, finished: boolean) {
  const none = '--'
  const known = (...counted: (number | null | undefined)[]) => counts ? counted.reduce<number>((sum, count) => sum + Number(count ?? 0), 0) : none
  return {
    ended: counts?.stocktakingEndTime ?? none,
    expected: known(counts?.shouldStocktakingNum),
    uncounted: known(counts?.notStocktakingNum),
    counted: known(counts?.stocktakingNum),
    marked: known(counts?.notInStockNum),
    found: finished ? known(counts?.stocktakingNum) : known(counts?.stocktakingNum, counts?.notInStockNum),
  }
}

export type BatchFigures = ReturnType<typeof figuresOf>
