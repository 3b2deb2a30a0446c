/*
 * Lists the banners of one type, whose number is written into the address.
 */
import type { RequestClient } from '../client'
import type { Banner } from '@/records/settings'
import { path } from '../path'

export const homeOperations = (request: () => RequestClient) => ({
  listBanners: (type: number) =>
    request().list<Banner>(path`/system/sysBannerInfo/list?type=${type}`),
})
