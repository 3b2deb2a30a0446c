/*
 * Samples of the stock screens, from the list to the edit forms. Two machines are picked from the
 * back office's data by their properties, the others are given by a fixed id.
 */
import type { Sample } from '.'
import { sampleMachines } from '#back-office/data/stock'

const machines = sampleMachines()
/**
 * The first machine that names a source of its return. Its number is searched for in one sample
 * and its id opens the edit form in another.
 */
const returned = machines.find(({ returnSourceMachineId }) => returnSourceMachineId)!
/**
 * Both conditions have to hold; without a match, reading `machineId` below fails the import.
 */
const inspected = machines.find(({ machineStatus, source }) => machineStatus === 2 && source === 2)!

export default [
  { route: '/pages/library/index/index', as: 'administrator' },
  { route: '/pages-store/library/delete-record/index', as: 'administrator' },
  { route: '/pages-store/library/search/index', as: 'administrator', query: { searchValue: '4512' } },
  { route: '/pages-store/mall/search/index', as: 'administrator', query: { searchValue: returned.imeiNoFirst } },
  { route: '/pages-store/library/edit-entry-lib-price/index', as: 'administrator', query: { machineId: 1 } },
  { route: '/pages-store/library/edit-entry-lib-price/index', as: 'clerk', query: { machineId: 2 }, mode: 'with masked amounts' },
  { route: '/pages-store/library/delete-machine-detail/index', as: 'administrator', query: { machineId: 1003 } },
  { route: '/pages-store/library/edit-entry-lib/index', as: 'administrator', query: { machineId: inspected.machineId } },
  { route: '/pages-store/library/edit-entry-lib/index', mode: 'returned', as: 'clerk', query: { machineId: returned.machineId } },
] satisfies Sample[]
