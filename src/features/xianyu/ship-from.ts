import type { ShipFromAddress } from '@/records/xianyu'

/** Empty while a part of it is missing. */
export const shipFromText = ({ provinceName, cityName, districtName }: Partial<ShipFromAddress> = {}) =>
  provinceName && cityName && districtName ? [provinceName, cityName, districtName].join('/') : ''
