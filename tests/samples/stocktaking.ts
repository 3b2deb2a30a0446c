/*
 * Samples of the stocktaking screens, for machines and for accessories. Most of them need the id
 * of a batch, which `batch` looks up by type and status in the back office's data, so no id has to
 * be repeated here.
 */
import type { Sample } from '.'
import { store } from '#back-office/data/stocktaking'

const batches = store().stocktakings!
/**
 * Gives the query for a batch: type 0 goes to the machine screens and 1 to the accessory screens,
 * status 0 to those that work on a batch and 1 to its details. So `batch(1, 1)` opens the details
 * of an accessory batch.
 */
const batch = (stocktakingType: number, stocktakingStatus: number) => ({ stocktakingId: batches.get({ stocktakingType, stocktakingStatus }).id })

export default [
  { route: '/pages-store/library-check/common/index/index', as: 'administrator' },
  { route: '/pages-store/library-check/common/start/index', as: 'administrator' },
  { route: '/pages-store/library-check/machine/index/index', as: 'administrator', query: batch(0, 0) },
  { route: '/pages-store/library-check/machine/index/index', as: 'clerk', query: batch(0, 0), mode: 'with masked amounts' },
  { route: '/pages-store/library-check/machine/search/index', as: 'administrator', query: batch(0, 0) },
  { route: '/pages-store/library-check/machine/scancode/index', as: 'administrator', query: batch(0, 0) },
  { route: '/pages-store/library-check/machine/detail-batch/index', as: 'administrator', query: batch(0, 1) },
  { route: '/pages-store/library-check/machine/detail-machine/index', as: 'administrator', query: { machineId: 53 } },
  { route: '/pages-store/library-check/accessory/index/index', as: 'administrator', query: batch(1, 0) },
  { route: '/pages-store/library-check/accessory/search/index', as: 'administrator', query: batch(1, 0) },
  { route: '/pages-store/library-check/accessory/scancode/index', as: 'administrator', query: batch(1, 0) },
  { route: '/pages-store/library-check/accessory/detail-batch/index', as: 'administrator', query: batch(1, 1) },
] satisfies Sample[]
