import type { Id } from '@/records/reply'
import { holdBack } from '@/framework'
import { CompanyApi } from '@/service/company-request'
import { typedAmount } from '@/utils/common/amounts'
import { hasSensitivityData } from '@/utils/common/hasSensitivityData'

/** A machine's prices that the user may see, and then also change. */
export const openPrices = () => ([
  { name: '同行价', field: 'wholesaleAmount', right: 'peerPrice' },
  { name: '零售价', field: 'retailAmount', right: 'retailPrice' },
] as const).filter(({ right }) => hasSensitivityData([right]))

export type TypedPrices = Partial<Record<ReturnType<typeof openPrices>[number]['field'], string>>

/** Both prices of a machine, as they go out. Null stands for one that the user may not see. */
export const sentPrices = (typed: TypedPrices) =>
  ({ wholesaleAmount: null, retailAmount: null, ...Object.fromEntries(openPrices().map(({ field }) => [field, typed[field]!])) })

/**
 * Both prices of a machine, as they go out when the user has changed these. One that they left alone stays as it is by now:
 * a colleague may have changed it since it was loaded. Null stands for one that they may not see.
 * A user's back waits, as it does for the save that follows.
 */
export async function pricesWith(orderId: Id, changed: TypedPrices) {
  const others = openPrices().filter(({ field }) => changed[field] === undefined)
  const machine = others.length ? (await holdBack(() => CompanyApi.selectStockDetail(orderId))).data : undefined
  const asTheyAre: TypedPrices = Object.fromEntries(others.map(({ field }) => [field, typedAmount(machine?.[field])]))
  return sentPrices({ ...asTheyAre, ...changed })
}
