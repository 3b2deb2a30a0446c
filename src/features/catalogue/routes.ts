import type { Id } from '@/records/reply'

export interface ChosenModel {
  id: Id
  name: string
}

declare module '@/framework/channel' {
  interface ChannelEvents {
    /** The model of a phone in repair, and the one that an accessory is made for. */
    selectModelNumberChange: [model: ChosenModel]
    onSelectModel: [model: ChosenModel]
  }
}
