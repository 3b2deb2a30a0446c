/*
 * Lists the parcel screens of a company; the first one is opened for two accounts.
 */
import type { Sample } from '.'

/**
 * Both details samples build on it; the second one overrides `id` and `type` after the spread.
 */
const parcel = { id: 5001, logisticsNo: 'JDV7300184602919', logisticsType: '2', type: '5', remark: '5台小米手机' }

export default [
  { route: '/pages-company/pvk/index', as: 'company' },
  { route: '/pages-company/pvk/index', as: 'marketCompany' },
  { route: '/pages-company/pvk/select-machine', as: 'company' },
  { route: '/pages-company/pvk/details/index', as: 'company', query: parcel },
  { route: '/pages-company/pvk/details/index', as: 'company', query: { ...parcel, id: 5015, type: '4' }, mode: 'machines' },
] satisfies Sample[]
