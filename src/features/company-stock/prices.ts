import type { CompanyMachine, MachinePrices } from '@/records/company-machines'
import { useAppEvent } from '@/framework'
import { hasSensitivityData } from '@/utils/common/hasSensitivityData'
import { sameId } from '@/utils/common/ids'

declare module '@/framework/events' {
  interface AppEvents {
    /** The user has changed a machine's prices; null is one that they may not see. */
    machinePriced: [prices: MachinePrices]
  }
}

/** A machine's prices that the user may see, and then also change. */
export const openPrices = () => ([
  { name: '同行价', field: 'wholesaleAmount', right: 'peerPrice' },
  { name: '零售价', field: 'retailAmount', right: 'retailPrice' },
] as const).filter(({ right }) => hasSensitivityData([right]))

/** Wherever the user changes prices, these rows follow: a list that shows old ones would write them back. */
export function usePricesIn(rows: () => readonly CompanyMachine[]) {
  useAppEvent('machinePriced', ({ orderId, ...prices }) => {
    const seen = Object.entries(prices).filter(([, price]) => price !== null)
    Object.assign(rows().find(row => sameId(row.orderId, orderId)) ?? {}, Object.fromEntries(seen))
  })
}
