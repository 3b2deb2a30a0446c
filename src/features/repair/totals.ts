import type { Amount } from '@/records/money'
import type { FaultLine } from '@/records/repair'
import { isHidden, yuanToFen } from '@/utils/common/amounts'

/** In fen. */
export const faultTotal = (lines: readonly FaultLine[] = []) =>
  lines.reduce((fen, { actualPrice }) => fen + yuanToFen(actualPrice, 'number'), 0)

/** What was typed, as a number; nothing stays nothing, and a hidden amount hidden. */
export const numberOf = (typed: Amount | null | undefined) => typed === '' || typed === null || typed === undefined ? '' : isHidden(typed) ? typed : Number(typed)
