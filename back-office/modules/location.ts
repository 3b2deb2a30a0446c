/*
 * Turns a pair of coordinates into a province and a city, and refuses those for which cityAt finds
 * none.
 */
import type { Call, Operations } from '../operation'
import { cityAt } from '../data/location'
import { ok, refuse } from '../reply'

function addressAt({ query }: Call) {
  // Latitude comes first: '30.5,114.3' becomes 30.5 and 114.3.
  const [latitude, longitude] = (query.location ?? '').split(',').map(Number)
  const { province, city } = cityAt(latitude, longitude) ?? refuse('定位信息有误')
  return ok({ result: { address_component: { province, city } } })
}

export const both: Operations = { 'GET /erp/zvt/getAddress': addressAt }

/** The same, for the place of a shop. */
export const company: Operations<'company'> = { 'GET /erp/erpZvtShop/getAddress': addressAt }
