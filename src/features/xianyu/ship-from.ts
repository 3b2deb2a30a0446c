import type { Sparse } from '@/records/reply'
import type { ShipFromAddress } from '@/records/xianyu'

type Place = Sparse<ShipFromAddress>

/** As far as it is known. Not every city has districts. */
export const placeText = ({ provinceName, cityName, districtName }: Place) => [provinceName, cityName, districtName].filter(Boolean).join('/')

/** From where a shop sends. Empty while a part of it is missing: Xianyu asks for all of them. */
export const shipFromText = (place: Place = {}) => place.provinceName && place.cityName && place.districtName ? placeText(place) : ''
