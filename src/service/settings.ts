import { isNative } from '@/platform/device'

/** Build settings: the store back office's host, and the maker's web site. */
const { VITE_STORE_BASE_URL: storeBaseUrl, VITE_WEB_BASE_URL } = import.meta.env

export const webBaseUrl = VITE_WEB_BASE_URL

/** A browser page can't call another host; there the address that served the app answers for both. */
export const storeApiBase = `${isNative ? storeBaseUrl : ''}/lite-api`
export const companyApiBase = `${isNative ? webBaseUrl : ''}/web-api`
