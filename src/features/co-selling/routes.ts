declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/tongshou/index/index': { tabIndex?: number }
  }
}
