declare module '@/framework/routes' {
  interface ScreenQueries {
    /** "back" returns to the opener once the shop is open. */
    '/pages-company/zelvotang/store-add/index': { type?: 'back' }
  }
}
export {}
