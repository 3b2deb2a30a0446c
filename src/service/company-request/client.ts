import type { RequestClient } from '../client'
import { systemInformation } from '@/platform/device'
import { useCompanyAuthStore } from '@/store/modules/auth'
import { createClient } from '../client'
import { companyApiBase } from '../settings'

/** The device record that the company back office wants with each request; the order of its fields is fixed. */
function platType() {
  const { appVersion, deviceId, deviceModel, deviceType, platform, model, osName, osVersion } = systemInformation()
  return encodeURIComponent(JSON.stringify({ type: 'APP', appVersion, deviceId, deviceModel, deviceType, platform, model, osName, osVersion }))
}

export const companyRequest: RequestClient = createClient({
  baseUrl: companyApiBase,
  session: () => useCompanyAuthStore(),
  headers: () => ({ platType: platType() }),
})

export { webBaseUrl } from '../settings'
