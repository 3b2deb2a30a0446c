import type { Sample } from '.'
import { store } from '#back-office/data/sales'

const [sale] = store().sales!.rows

export default [
  { route: '/pages-store/out-lib/out-lib-result/index', as: 'administrator', query: { sellParentNo: sale.sellParentNo } },
  { route: '/pages-store/start/scan-code-result/index', as: 'administrator', query: { imei: '356789104512345' } },
] satisfies Sample[]
