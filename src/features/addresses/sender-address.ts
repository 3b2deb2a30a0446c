import type { ParsedAddress } from './parse-address'
import type { Rule } from '@/framework'
import type { Id, Sparse } from '@/records/reply'
import type { TenantAddress, TenantAddressForm } from '@/records/shipping'
import { asText } from '@/utils/common/ids'
import { mobileRules } from '@/utils/common/rules'
import { shortCode } from './regions'

/** An address as forms edit it. */
export interface SenderAddressForm {
  id?: Id
  name: string
  phone: string
  /** Province, city and district, joined by "/". */
  cityStr: string
  /** Their codes. */
  city: string[]
  detailAddress: string
}

type StoredRegion = Sparse<Record<'provinceCode' | 'cityCode' | 'townCode' | 'provinceName' | 'cityName' | 'townName', string>>

declare module '@/framework/screen' {
  interface ScreenMethods {
    /** Takes the address that was chosen in the book. */
    updateCollectAddress: (address: TenantAddress) => void
  }
}

/** In characters. */
export const longestStreet = 100

export const emptyAddress = (): SenderAddressForm => ({ name: '', phone: '', cityStr: '', city: [], detailAddress: '' })

export const addressRules: Rule<SenderAddressForm>[] = [
  [({ name }) => name, '请输入寄件人', 'name'],
  ...mobileRules('phone'),
  [({ cityStr }) => cityStr, '请选择所在地区', 'cityStr'],
  [({ detailAddress }) => detailAddress, '请输入详细地址', 'detailAddress'],
]

/** A region that the text names only in part is left to the user; the choice begins there. */
export const fromParsed = ({ name, phone, province, city, area, provinceCode, cityCode, areaCode, detail }: ParsedAddress): SenderAddressForm => ({
  name,
  phone,
  cityStr: areaCode && [province, city, area].join('/'),
  city: [provinceCode, cityCode, areaCode].filter(Boolean),
  detailAddress: detail,
})

/** A region as forms hold it. An address may have been saved without one. */
export const readRegion = ({ provinceCode, cityCode, townCode, provinceName, cityName, townName }: StoredRegion) => ({
  city: provinceCode ? [provinceCode, cityCode, townCode].map(asText) : [],
  cityStr: provinceName ? [provinceName, cityName, townName].join('/') : '',
})

export function toForm({ id, userName, phoneNumber, userDetailedAddress, ...region }: TenantAddress): SenderAddressForm {
  const { city, cityStr } = readRegion(region)
  return { id, name: userName, phone: asText(phoneNumber), cityStr, city: city.map(shortCode), detailAddress: userDetailedAddress }
}

export function toTenantAddress({ id, name, phone, city, cityStr, detailAddress }: SenderAddressForm): TenantAddressForm {
  const [provinceCode = '', cityCode = '', townCode = ''] = city
  const [provinceName = '', cityName = '', townName = ''] = cityStr.split('/')
  return { id, userName: name, phoneNumber: phone, provinceCode, cityCode, townCode, provinceName, cityName, townName, userDetailedAddress: detailAddress }
}
