declare module '@/framework/routes' {
  interface ScreenQueries {
    /** A notice to show at once; one that is a web address is the address of a picture. */
    '/pages/common/login/index': { notifyShow?: 'yes', notify?: string }
    '/pages/common/privacy-webview/index': { title: string, url?: string }
  }
}
