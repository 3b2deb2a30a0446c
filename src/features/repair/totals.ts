import type { Amount } from '@/records/money'
import type { FaultLine } from '@/records/repair'
import { yuanToFen } from '@/utils/common/amounts'

/** In fen. */
export const totalOf = (lines: readonly FaultLine[] = []) =>
  lines.reduce((fen, { actualPrice }) => fen + yuanToFen(actualPrice, 'number'), 0)

/** What was typed, as a number; nothing stays nothing. */
export const numberOf = (typed: Amount | null | undefined) => typed === '' || typed === null || typed === undefined ? '' : Number(typed)
