import { hasSensitivityData } from '@/utils/common/hasSensitivityData'

/** A machine's prices that the user may see, and then also change. */
export const openPrices = () => ([
  { name: '同行价', field: 'wholesaleAmount', right: 'peerPrice' },
  { name: '零售价', field: 'retailAmount', right: 'retailPrice' },
] as const).filter(({ right }) => hasSensitivityData([right]))
