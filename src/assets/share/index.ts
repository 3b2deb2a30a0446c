import { invitationPicture } from '@/service/settings'
import defaultPicture from './default.png?inline'

/** Bitmaps, and written into the code: WeChat takes them from the app, and can't load its files. */
export { defaultPicture }
export { default as repairOrder } from './repair-order.png?inline'
export { default as saleNote } from './sale-note.png?inline'
/** The maker's, where there is one. */
export const invitation = invitationPicture || defaultPicture
