declare module '@/framework/routes' {
  interface ScreenQueries {
    /** With `invoiceReturn` it begins with repairs. */
    '/pages/start/index/index': { invoiceReturn?: boolean }
    '/pages/start/index/inquire': { brand: string }
  }
}
