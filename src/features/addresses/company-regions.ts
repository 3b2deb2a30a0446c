import type { RegionNode } from '@/records/channels'
import { CompanyApi } from '@/service/company-request'
import { toRegions } from './region-tree'

let regions: Promise<RegionNode[]> | undefined

/** Provinces with their cities and districts, asked for once. */
export function companyRegions() {
  regions ??= CompanyApi.listAddressRegions().then(({ data }) => toRegions(data)).catch((error) => {
    regions = undefined
    throw error
  })
  return regions
}
