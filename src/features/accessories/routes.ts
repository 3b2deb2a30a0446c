import type { Accessory, PickedAccessory, SavedAccessory } from '@/records/accessories'
import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/library/accessory/detail': { id: Id }
    /** Of one branch. `repair`: only what repairs use, and at most `maxlength` of them. */
    '/pages-store/out-lib/select-pj/index': { repair?: 1, maxlength?: number }
    /** The catalogue. `type`: picks some of it, with a count each. */
    '/pages-store/fittings/index/index': { type?: 'select' }
    /** With `needCallback` a new accessory is told by `accscallback`. */
    '/pages-store/fittings/add/index': { id?: Id, needCallback?: true }
    '/pages-store/fittings/category/one-edit': { id: Id, categoryName: string }
    '/pages-store/fittings/category/two-edit': { oneCategoryId: Id, oneCategoryName: string, twoCategoryId: Id, twoCategoryName: string }
    /** The second levels of a first one, or "all" first ones. */
    '/pages-store/fittings/sort/index': { id: Id | 'all', categoryName: string }
    /** With an accessory already in the basket. */
    '/pages-store/out-lib/pj-out-lib/index': { accData?: Accessory & { sellNum: number } }
  }
}

declare module '@/framework/events' {
  interface AppEvents {
    /** Chosen with a count each. */
    onAccListData: [accessories: PickedAccessory[]]
    /** New in the catalogue, or changed right after that. */
    accscallback: [accessory: SavedAccessory & { id: Id }]
  }
}
