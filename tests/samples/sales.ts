/*
 * Samples of the store's outbound and sales statistics screens. Several queries are read from the
 * back office's own data, so that the ids they carry exist when the screen asks for them. That
 * happens once, while the module loads: without a sale or a fitting sold machine, the import
 * itself fails.
 */
import type { Sample } from '.'
import { store as accessories } from '#back-office/data/accessories'
import { store } from '#back-office/data/sales'
import { sampleMachines } from '#back-office/data/stock'

/**
 * The spread copies the record, so the stored accessory stays as it is. The added fields come last
 * and win over fields of the same name.
 */
const accessory = { ...accessories().accessories!.get(1), sellNum: 2, invNum: 48, totalCost: 888, oneCategoryName: '手机壳' }
const [sale] = store().sales!.rows
const { machineId, sellId, sellAmount, collectionStatus } = sale
/**
 * Status 3 is what counts as sold here. The order of the data matters below: `inspected` is the
 * first of these with source 2, the return screen gets the last.
 */
const sold = sampleMachines().filter(({ machineStatus }) => machineStatus === 3)
const inspected = sold.find(({ source }) => source === 2)!

export default [
  { route: '/pages-store/out-lib/out-lib-result/index', as: 'administrator', query: { sellParentNo: sale.sellParentNo } },
  { route: '/pages-store/start/scan-code-result/index', as: 'administrator', query: { imei: '356789104512345' } },
  { route: '/pages-store/library/edit-entry-out-price/index', as: 'administrator', query: { machineId } },
  {
    route: '/pages-store/statistic/return-entry-lib/index',
    as: 'administrator',
    query: { machineId, sellId, returnAmount: '2300', sellAmount, totalCostAmount: 2160, collectionStatus, isViewCost: true, resetEntryLib: '2019.00' },
  },
  { route: '/pages-store/statistic/detail/index', as: 'administrator', query: { machineId: inspected.machineId } },
  { route: '/pages-store/statistic/return-detail/index', as: 'administrator', query: { machineId: sold.at(-1)!.machineId } },
  { route: '/pages-store/out-lib/machine-out-lib/index', as: 'administrator' },
  { route: '/pages-store/out-lib/pj-out-lib/index', as: 'administrator', query: { accData: accessory } },
  { route: '/pages-store/statistic/accessory-detail/index', as: 'administrator', query: { id: 4 } },
  { route: '/pages-store/statistic/accessory-detail/change', as: 'administrator', query: { id: 2 } },
  { route: '/pages-store/statistic/outlib-list/index', as: 'administrator', query: { type: 1 } },
  { route: '/pages-store/statistic/outlib-list/index', mode: 'accessories', as: 'clerk', query: { type: 2 } },
] satisfies Sample[]
