/*
 * Opens the company's stock, its searches, and the details and history of single machines. The
 * machines come from the back-office data, so ids, names and IMEI in the queries belong to records
 * that exist there.
 */
import type { Sample } from '.'
import { company } from '#back-office/data/company-stock'
import { orderStatusEnum } from '@/utils/common/machine-status'

const { machines } = company()
/**
 * Taken by position: the detail row marked 'in stock' relies on the first machine not being sold.
 */
const [inStock] = machines!.rows
/**
 * Serves both the sold detail and the flow record.
 */
const sold = machines!.get({ status: orderStatusEnum.SELLED.code })
/**
 * The 4台 in the title is fixed text and is not counted from the stock.
 */
const colours = { productId: inStock.productId, productName: inStock.productName, title: `${inStock.productName} 4台` }

export default [
  { route: '/pages-company/library/index/index', as: 'company' },
  { route: '/pages-company/library/search-imei/index', as: 'company' },
  { route: '/pages-company/library/search-imei/index', as: 'company', query: { searchVal: '3567' }, mode: 'found' },
  { route: '/pages-company/library/search-type/index', as: 'company' },
  { route: '/pages-company/publicPage/MachineDetail', as: 'company', query: { orderId: inStock.orderId }, mode: 'in stock' },
  { route: '/pages-company/publicPage/MachineDetail', as: 'company', query: { orderId: sold.orderId }, mode: 'sold' },
  { route: '/pages-company/purchase/new-repertory/flow-record', as: 'company', query: { orderId: sold.orderId, title: `IMEI:${sold.imeiNoFirst}` } },
  { route: '/pages-company/purchase/new-repertory/search-color', as: 'company', query: colours },
] satisfies Sample[]
