import type { RegionNode } from '@/records/channels'
import { CompanyApi } from '@/service/company-request'

let regions: Promise<RegionNode[]> | undefined

/** Provinces with their cities and districts, asked for once. */
export function companyRegions() {
  regions ??= CompanyApi.listAddressRegions().then(({ data }) => data).catch((error) => {
    regions = undefined
    throw error
  })
  return regions
}
