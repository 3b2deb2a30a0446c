import { normalizeNumberInput } from '@/utils/common/amounts'

/** Cleans a count while it is typed: there is no half piece. */
export const trimCountInput = (text: string) => normalizeNumberInput(text).replace(/\..*/, '')
