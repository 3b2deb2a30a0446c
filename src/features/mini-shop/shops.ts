import type { Edition } from '../edition'
import type { Way } from '@/framework/routes'
import type { Id } from '@/records/reply'
import { fileOperations as companyFiles } from '@/service/company-request/operations/files'
import { fileOperations as storeFiles } from '@/service/store-request/operations/files'
import { companyEdition, storeEdition } from '../edition'

/** What differs between the mini-shops of the two editions. */
export interface MiniShop {
  edition: Edition
  upload: typeof storeFiles.uploadFile
  /** Names a machine in queries and on cards. */
  idField: 'machineId' | 'orderId'
  /** The pages of the mini-program that cards open. */
  cards: { shop: string, machine: string, machineOfWindow: string }
  /** The web page behind the code on a poster. */
  webPage: string
  /** The shop's name has the colour of the poster's audience. */
  coloured: boolean
  moments: (id: Id, uId?: Id) => Way
}

export const storeShop: MiniShop = {
  edition: storeEdition,
  upload: storeFiles.uploadFile,
  idField: 'machineId',
  cards: {
    shop: 'pages-mall/share-index/index',
    machine: 'pages-mall/share-detail/index',
    machineOfWindow: 'pages-mall/share-detail/index',
  },
  webPage: '/weixin-share',
  coloured: true,
  moments: (machineId, uId) => ['/pages-store/mall/share-moments/index', { machineId, uId }],
}

export const companyShop: MiniShop = {
  edition: companyEdition,
  upload: companyFiles.uploadFile,
  idField: 'orderId',
  cards: {
    shop: 'pages-company/mall/share-index/index',
    machine: 'pages-company/mall/share-detail/index',
    machineOfWindow: '/pages-company/mall/share-detail/index',
  },
  webPage: '/qy-weixin-share',
  coloured: false,
  moments: (orderId, uId) => ['/pages-company/mall/share-moments/index', { orderId, uId }],
}
