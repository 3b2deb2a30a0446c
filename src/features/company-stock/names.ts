import type { CompanyChannelQuery } from '@/records/channels'
import type { ApiReply, Id } from '@/records/reply'
import { shallowRef } from 'vue'
import { CompanyApi } from '@/service/company-request'

/** Machine records name people and channels by their ids. An id without a name, or a list that couldn't be had, gives ''. */
function useNames<Row extends object>(load: () => Promise<ApiReply<Row[]>>, idField: keyof Row, nameField: keyof Row) {
  const names = shallowRef(new Map<string, string>())
  load().then(({ data }) => names.value = new Map(data.map(row => [String(row[idField]), row[nameField] as string])))
  return (id: Id | null | undefined) => names.value.get(String(id)) ?? ''
}

/** `const staffName = useStaffNames()`, then `staffName(machine.ownerId)`. */
export const useStaffNames = () => useNames(() => CompanyApi.getUserInfoByRoleKeys(), 'userId', 'userName')

/** Those of suppliers or of customers. */
export const useChannelNames = (query: CompanyChannelQuery) =>
  useNames(() => CompanyApi.listChannels(query), 'channelId', 'channelName')

/** The names on a stock list. */
export const useStockNames = (query: Partial<CompanyChannelQuery> = {}) =>
  ({ staff: useStaffNames(), supplier: useChannelNames({ businessType: 1, ...query }) })
