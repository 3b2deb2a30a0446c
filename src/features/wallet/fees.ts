import type { RechargeRate } from '@/records/wallet'

/** What the back office is expected to take of an amount, and what then arrives. Less than `least` doesn't go. */
export function expectedOf(fen: number, least: number, { rate, minRate, maxRate }: RechargeRate) {
  if (!fen || fen < least)
    return { fee: 0, arrives: 0 }
  // As a float, the share of some amounts lies just beside the half fen.
  const share = Math.round(Number((fen * Number(rate)).toPrecision(12)))
  const fee = Math.min(Math.max(share, minRate), maxRate)
  return { fee, arrives: fen - fee }
}
