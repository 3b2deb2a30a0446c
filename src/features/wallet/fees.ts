import type { RechargeRate } from '@/records/wallet'

/** A share of the amount, within bounds; all in whole fen. */
export function feeOf(fen: number, { rate, minRate, maxRate }: RechargeRate) {
  // As a float, some shares lie just beside the half fen.
  const share = Math.round(Number((fen * Number(rate)).toPrecision(12)))
  return Math.min(Math.max(share, minRate), maxRate)
}

/** What will be taken of an amount, and what arrives. Less than `least` doesn't go. */
export function expectedOf(fen: number, least: number, rate: RechargeRate) {
  if (!fen || fen < least)
    return { fee: 0, arrives: 0 }
  const fee = feeOf(fen, rate)
  return { fee, arrives: fen - fee }
}
