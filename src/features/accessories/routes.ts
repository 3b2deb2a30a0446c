import type { Accessory, PickedAccessory } from '@/records/accessories'
import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/library/accessory/detail': { id: Id }
    /** Of one branch. `repair`: only what repairs use, and at most `maxlength` of them. */
    '/pages-store/out-lib/select-pj/index': { repair?: 1, maxlength?: number }
    /** With an accessory already in the basket. */
    '/pages-store/out-lib/pj-out-lib/index': { accData?: Accessory & { sellNum: number } }
  }
}

declare module '@/framework/events' {
  interface AppEvents {
    /** Chosen with a count each. */
    onAccListData: [accessories: PickedAccessory[]]
  }
}
