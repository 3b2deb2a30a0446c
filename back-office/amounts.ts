import type { Amount } from '@/records/money'
import { amountMasks, fenToYuan, yuanToFen } from '@/utils/common/amounts'

/** Stands in place of an amount that the user may not see. */
export const mask = amountMasks.store

/** As records keep what was typed: a number, or empty. */
export const kept = (amount: Amount | null | undefined) => amount === '' || amount == null ? '' : Number(amount)

export const sum = (amounts: Amount[]) => fenToYuan(amounts.reduce<number>((fen, amount) => fen + yuanToFen(amount, 'number'), 0), 'number')

/** Where one amount is hidden, so is the sum. */
export const total = (amounts: Amount[]): Amount => amounts.includes(mask) ? mask : sum(amounts)

/** The amount in equal parts; the fen that can't be divided go to the first ones. */
export function share(amount: Amount | undefined, count: number) {
  const fen = yuanToFen(amount, 'number')
  return Array.from({ length: count }, (_, at) => fen && fenToYuan(Math.floor(fen / count) + Number(at < fen % count), 'number'))
}
