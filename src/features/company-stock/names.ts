import type { CompanyChannelQuery } from '@/records/channels'
import type { ApiReply, Id } from '@/records/reply'
import { shallowRef } from 'vue'
import { CompanyApi } from '@/service/company-request'

/**
 * Machine records name people and channels by their ids. An id without a name gives '', and so does a list that isn't
 * there yet. When it couldn't be had, or lacks somebody who is new, it is asked for again as soon as a name is missing.
 */
function useNames<Row extends object>(load: () => Promise<ApiReply<Row[]>>, idField: keyof Row, nameField: keyof Row) {
  const names = shallowRef(new Map<string, string>())
  /** An answer is under way for these, or has come without them. */
  const missed = new Set<string>()
  let asking = false

  async function ask() {
    asking = true
    try {
      const { data } = await load()
      names.value = new Map(data.map(row => [String(row[idField]), row[nameField] as string]))
    }
    catch (error) {
      missed.clear()
      throw error
    }
    finally {
      asking = false
    }
  }
  ask()

  return (id: Id | null | undefined) => {
    const name = names.value.get(String(id))
    if (name === undefined && id && !missed.has(String(id))) {
      missed.add(String(id))
      // Whoever draws the name must not follow what the request reads.
      queueMicrotask(() => asking || ask())
    }
    return name ?? ''
  }
}

/** `const staffName = useStaffNames()`, then `staffName(machine.ownerId)`. */
export const useStaffNames = (load: typeof CompanyApi.getUserInfoByRoleKeys = CompanyApi.getUserInfoByRoleKeys) => useNames(load, 'userId', 'userName')

/** Those of suppliers or of customers. */
export const useChannelNames = (query: CompanyChannelQuery) =>
  useNames(() => CompanyApi.listChannels(query), 'channelId', 'channelName')

/** The names on a stock list. */
export const useStockNames = (query: Partial<CompanyChannelQuery> = {}) =>
  ({ staff: useStaffNames(), supplier: useChannelNames({ businessType: 1, ...query }) })
