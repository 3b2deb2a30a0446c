/** From package.json; the build puts it in. */
declare const __APP_VERSION__: string

/**
 * Merges with Vite's own interface of this name. That works only while the file has no top-level
 * import or export, which would make these declarations local to a module.
 */
interface ImportMetaEnv {
  /**
   * Vite writes these values into the bundle as text, so a changed one needs a new build. The
   * types don't check that a value is set.
   */
  readonly VITE_STORE_BASE_URL: string
  readonly VITE_WEB_BASE_URL: string
  readonly VITE_THUMBNAIL_HOST: string
  readonly VITE_MINI_PROGRAM_ID: string
  readonly VITE_PAYMENT_PAGE: string
  readonly VITE_WECHAT_APP_ID: string
  readonly VITE_WECHAT_UNIVERSAL_LINK: string
  readonly VITE_REGISTRATION_APP_ID: string
  readonly VITE_INVITATION_PICTURE: string
  readonly VITE_PRESALES_PICTURE: string
  readonly VITE_SERVICE_PICTURE: string
  readonly VITE_PAIPAI_MERCHANT_PAGE: string
  readonly VITE_PAIPAI_PICTURE: string
  readonly VITE_PAIPAI_BANNER: string
  readonly VITE_PAIPAI_BADGE: string
  readonly VITE_BUSINESS_PHONE: string
  readonly VITE_REVIEW_PICTURE: string
  readonly VITE_CO_SELLING_PICTURE: string
  readonly VITE_PLATFORM_ICONS: string
  readonly VITE_XIANYU_QUESTIONS: string
  readonly VITE_PARVEK_TUTORIAL: string
  readonly VITE_VARIDO_VIDEO: string
  readonly VITE_SHANHUI_TUTORIAL: string
  readonly VITE_FANXING_TUTORIAL: string
  readonly VITE_APPLICATION_PASSWORD: string
  readonly VITE_APPLICATION_CODE: string
}

interface Window {
  /** The native shell puts it here before the app's scripts run. */
  Capacitor?: {
    /**
     * Both methods are optional as well, so a caller needs `?.` on the object and on the call.
     */
    isNativePlatform?: () => boolean
    getPlatform?: () => string
  }
}
