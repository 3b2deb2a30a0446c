/*
 * Merges changes into a channel, then copies its name into the tables that keep their own copy.
 */
import type { ChannelRecord } from './data/channels'
import type { Clerk } from './machines'
import type { Id } from '@/records/reply'

/** A channel is called the same wherever it has dealt with the store. */
export function changeChannel({ own }: Clerk, id: Id, changes: Partial<ChannelRecord>) {
  // Read after the merge, so changes without a name just write the present one again.
  const { channelName, phone } = Object.assign(own.channels.get(id), changes)
  own.machines.update({ channelId: id }, { channelName })
  own.sales.update({ sellChannelId: id }, { sellChannelName: channelName })
  own.accessorySales.update({ sellChannelId: id }, { sellChannelName: channelName })
  own.repairOrders.update({ channelId: id }, { channelName })
  own.memberRecords.update({ channelId: id }, { channelName, channelPhone: phone })
}
