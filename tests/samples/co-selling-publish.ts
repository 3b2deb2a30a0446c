/*
 * Opens the quality forms used when publishing a machine and when editing a listing. The listings
 * to edit are picked by status from the co-selling data, so their ids follow the data.
 */
import type { Sample } from '.'
import { company, store } from '#back-office/data/co-selling'

/**
 * Takes the last store listing of status 4, then the last of status 7; a status without listings
 * makes the rows below throw on load.
 */
const [waiting, ofTablet] = [4, 7].map(status => store().listings!.rows.findLast(({ productStatus }) => productStatus === status)!)
/**
 * The company screen takes the machine's id as orderId, hence the renaming.
 */
const { platProductId, machineId: orderId } = company().listings!.rows.find(({ productStatus }) => productStatus === 7)!

export default [
  { route: '/pages-store/tongshou/zelvo-create/quality/index', as: 'administrator', query: { machineId: 1 } },
  { route: '/pages-company/tongshou/zelvo-create/quality/index', as: 'company', query: { orderId: 9002 } },
  { route: '/pages-store/tongshou/quality/edit', as: 'administrator', query: { platProductId: waiting.platProductId, machineId: waiting.machineId, operateType: 4 } },
  { route: '/pages-store/tongshou/quality/edit', as: 'administrator', query: { platProductId: ofTablet.platProductId, machineId: ofTablet.machineId, operateType: 5 }, mode: 'of no phone' },
  { route: '/pages-company/tongshou/quality/edit', as: 'company', query: { platProductId, orderId } },
] satisfies Sample[]
