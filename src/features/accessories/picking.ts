import type { Accessory } from '@/records/accessories'
import type { Id } from '@/records/reply'
import { computed, reactive } from 'vue'
import { toast } from '@/framework'
import { StoreApi } from '@/service/store-request'
import { holdsId } from '@/utils/common/ids'

/** Accessories picked with a count each, in the order in which they were picked first. */
export function useAccessoryPick() {
  const picked = reactive(new Map<string, Accessory & { sellNum: number }>())

  const rows = computed(() => [...picked.values()])

  return {
    get rows() { return rows.value },
    /** How many different ones. */
    get kinds() { return picked.size },
    /** All pieces together. */
    get total() { return rows.value.reduce((sum, { sellNum }) => sum + sellNum, 0) },
    countOf: (id: Id) => picked.get(String(id))?.sellNum ?? 0,
    set(row: Accessory, sellNum: number) {
      if (sellNum > 0)
        picked.set(String(row.id), { ...row, sellNum })
      else
        picked.delete(String(row.id))
    },
    clear: () => picked.clear(),
    /** Whether something is picked. What has been deleted meanwhile is left out, and the user is told. */
    async check() {
      if (!picked.size) {
        toast('请选择配件后操作')
        return false
      }
      const { data } = await StoreApi.checkAccessoryExist({ idList: rows.value.map(({ id }) => id).join(',') })
      if (!data.successFlag) {
        toast('已自动移除失效配件')
        for (const { id } of rows.value.filter(({ id }) => holdsId(data.failedList ?? [], id)))
          picked.delete(String(id))
      }
      return true
    },
  }
}

export type AccessoryPick = ReturnType<typeof useAccessoryPick>
