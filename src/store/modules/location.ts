/*
 * Finds out the province and city the phone is in and remembers them, in a separate store for each
 * edition. The device gives a position, and the back office turns it into an address.
 */
import type { GeoAddress } from '@/records/location'
import type { RequestClient } from '@/service/client'
import { defineStore } from 'pinia'
import { ref } from 'vue'
import { modal } from '@/framework'
import { currentPosition } from '@/platform/location'
import { openAppSettings } from '@/platform/runtime'
import { companyRequest } from '@/service/company-request/client'
import { storeRequest } from '@/service/store-request/client'

interface Place {
  province: string
  city: string
  /** GCJ-02; absent when the place is the one remembered. */
  latitude?: number
  longitude?: number
}

const defineLocationStore = <Name extends string>(name: Name, request: () => RequestClient) => defineStore(name, () => {
  /** "全国" is the whole country. */
  const selectCity = ref('全国')
  const provinceCity = ref({ province: '', city: '' })
  const latitude = ref(0)
  const longitude = ref(0)

  // Callers must check for the text 'getLocation:fail' before they read a place. A failing address
  // request rejects instead, and leaves the remembered place untouched.
  async function initLocation(refresh = false, askToAuthorise = true): Promise<Place | 'getLocation:fail'> {
    // Both names are needed: a place with an empty city is looked up again, even without
    // `refresh`.
    if (provinceCity.value.province && provinceCity.value.city && !refresh)
      return provinceCity.value

    // `void` turns the logged error into undefined, so a refused permission and a missing position
    // take the same way below.
    const position = await currentPosition().catch((error: unknown) => void console.log('getLocation:fail', error))
    if (!position) {
      // Not awaited: the caller gets the failure while the question is still on the screen.
      if (askToAuthorise)
        askForPermission()
      return 'getLocation:fail'
    }

    // Latitude comes first: 31.2 and 121.5 are sent as "31.2,121.5".
    const params = { location: `${position.latitude},${position.longitude}`, refresh: refresh ? 1 : 0 }
    const { data } = await request().record<GeoAddress>('/erp/zvt/getAddress', { params })
    // An answer without an address component leaves both names empty, so the next call tries
    // again.
    const { province, city } = data.result?.address_component ?? {}
    provinceCity.value = { province: province ?? '', city: city ?? '' }
    latitude.value = position.latitude
    longitude.value = position.longitude
    return { ...provinceCity.value, ...position }
  }

  return { selectCity, provinceCity, latitude, longitude, initLocation }
})

/** For whoever can't go on without a position. */
export async function askForPermission() {
  const goes = await modal({
    content: '检测到手机关闭了定位功能或未授权定位权限，去授权？',
    confirmText: '去授权',
  })
  if (goes)
    openAppSettings()
}

export const useLocationStore = defineLocationStore('location-store', () => storeRequest)
export const useCompanyLocationStore = defineLocationStore('location-company', () => companyRequest)
