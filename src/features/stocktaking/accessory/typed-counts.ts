import type { Id } from '@/records/reply'
import type { StocktakingAccessoryLine } from '@/records/stocktaking'
import { reactive } from 'vue'
import { useInPlaceSave } from '@/composables/useInPlaceSave'
import { fail, leaveField, toast } from '@/framework'
import { RequestFailure } from '@/service/failure'
import { StoreApi } from '@/service/store-request'

type Line = Pick<StocktakingAccessoryLine, 'id' | 'stocktakingNumber'>

/**
 * Counts that are typed in a list, where each is saved as soon as its field is left. They stand beside the rows, so that
 * the list can be loaded anew meanwhile. `saved` runs when the back office has dealt with some of them.
 */
export function useTypedCounts(stocktakingId: Id, saved: () => unknown) {
  /** By line; one that has been saved is gone. */
  const typed = reactive(new Map<Id, string>())
  const left = new Map<Id, { line: Line, count: string }>()
  /** Those whose last count couldn't be saved. */
  const lost = new Set<Id>()

  const countOf = ({ id, stocktakingNumber }: Line) => typed.get(id) ?? String(stocktakingNumber ?? '')

  async function send({ line, count }: { line: Line, count: string }) {
    const stocktakingNumber = count && Number(count)
    try {
      await StoreApi.updateStocktakingById({ stocktakingId, detailId: line.id, stocktakingNumber: stocktakingNumber as number | '' })
      Object.assign(line, { stocktakingNumber })
      lost.delete(line.id)
      toast('操作成功')
    }
    catch (error) {
      fail(error)
      const isUnanswered = error instanceof RequestFailure && !error.answered
      const again = isUnanswered && !lost.has(line.id)
      lost.add(line.id)
      // Once more at once, whatever has become of it. Later a colleague may have counted anew.
      if (again && !left.has(line.id)) {
        left.set(line.id, { line, count })
        return saves.change()
      }
    }
    // Unless the user has typed on.
    if (typed.get(line.id) === count)
      typed.delete(line.id)
  }

  const saves = useInPlaceSave(async () => {
    const lines = [...left.values()]
    left.clear()
    await Promise.all(lines.map(send))
    saved()
  })

  return {
    countOf,
    type: (line: Line, count: string) => typed.set(line.id, count),
    /** Its field is left. A mere tap says nothing: a colleague may have counted anew what still stands there. */
    leave(line: Line) {
      const count = typed.get(line.id)
      if (count === undefined)
        return
      left.set(line.id, { line, count })
      lost.delete(line.id)
      saves.change()
      saves.finish()
    },
    /**
     * Resolves once no count is being typed: new rows could take its field away, and a half-typed count would be saved.
     * Not every browser tells of a field that has gone with its screen.
     */
    async untilLeft() {
      while (document.activeElement?.matches('[data-count]'))
        await new Promise(resolve => setTimeout(resolve, 100))
    },
    /** Waits for all of them. Where one got lost, the user is told, once. */
    async settled() {
      leaveField()
      await saves.finish()
      const allKept = !lost.size
      lost.clear()
      if (!allKept)
        toast('有盘点库存未保存成功，请重新填写')
      return allKept
    },
  }
}
