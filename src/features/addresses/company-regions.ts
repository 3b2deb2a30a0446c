import type { RegionNode } from '@/records/channels'
import { CompanyApi } from '@/service/company-request'

let regions: RegionNode[] = []

/** Provinces with their cities and districts, asked for once. */
export async function companyRegions() {
  if (!regions.length)
    regions = (await CompanyApi.listAddressRegions()).data
  return regions
}
