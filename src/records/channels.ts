import type { Id, PageQuery } from './reply'

/** 0 purchase (suppliers), 1 sales (customers). */
export type ChannelType = 0 | 1

export interface StoreChannel {
  id: Id
  channelType: ChannelType
  channelName: string
  phone: string
  /** 0 to 999; the larger, the further up. */
  channelSort: number
  /** 1: the customer is a member. */
  vipFlag: number
  /** 1: nobody may change or delete it. */
  isSystem: number
}

/** Without an id it becomes a new channel. */
export interface ChannelForm extends Pick<StoreChannel, 'channelType' | 'channelName' | 'phone' | 'channelSort'> {
  id?: Id
}

export interface ChannelQuery {
  channelType: `${ChannelType}`
  /** A name, or the end of a phone number. */
  keywords?: string
}

export interface ChannelBookQuery extends PageQuery {
  channelType: ChannelType
  keywords: string
  /** 1 lists members too. */
  vipFlag?: 0 | 1
}
