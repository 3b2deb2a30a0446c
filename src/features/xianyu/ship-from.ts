import type { ShipFromAddress } from '@/records/xianyu'

declare module '@/framework/screen' {
  interface ScreenMethods {
    /** Loads the shops again: their address has changed. */
    initStore: () => void
  }
}

/** Empty while a part of it is missing. */
export const shipFromText = ({ provinceName, cityName, districtName }: Partial<ShipFromAddress> = {}) =>
  provinceName && cityName && districtName ? [provinceName, cityName, districtName].join('/') : ''
