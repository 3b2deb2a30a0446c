import type { ChannelType } from '@/records/channels'

/** What differs between a store's two books of channels. */
export interface ChannelBook {
  channelType: ChannelType
  name: string
  /** What one calls the name of a channel. */
  nameLabel: string
  /** Some of the channels are members, which the list can leave out. */
  hasMembers?: boolean
  /** Where there are no channels. */
  empty?: string
}

export const purchaseBook: ChannelBook = {
  channelType: 0,
  name: '进货渠道',
  nameLabel: '供应商名称',
  empty: '暂无内容',
}

export const salesBook: ChannelBook = {
  channelType: 1,
  name: '销售渠道',
  nameLabel: '客户名称',
  hasMembers: true,
}
