import { normalizeNumberInput } from '@/utils/common/amounts'

/**
 * Cleans a count while it is typed. There is no half piece, but the point stays: without it, the digits behind it would
 * join those before.
 */
export const trimCountInput = (text: string) => normalizeNumberInput(text).replace(/\..*/, '.')
