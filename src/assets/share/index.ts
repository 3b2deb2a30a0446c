/** Bitmaps, and written into the code: WeChat takes them from the app, and can't load its files. */
export { default as defaultPicture } from './default.png?inline'
export { default as repairOrder } from './repair-order.png?inline'
export { default as saleNote } from './sale-note.png?inline'
