import { underLetters } from '@/utils/common/initials'

export interface City {
  name: string
  /** Such as "chong qing shi". */
  pinyin: string
}

/** Each character has the reading that it has within the name. Their dictionary is big, so it comes after the screen. */
export async function indexCities(names: readonly string[]) {
  const { pinyin } = await import('pinyin-pro')
  const cities = names.map((name): City => ({ name, pinyin: pinyin(name, { toneType: 'none' }) }))
  return underLetters(cities, ({ pinyin }) => pinyin[0]!.toUpperCase())
}

/** By name or pinyin, with blanks between the syllables or without. */
export const isCalled = (text: string) => ({ name, pinyin }: City) =>
  [name, pinyin, pinyin.replaceAll(' ', '')].some(called => called.toLowerCase().includes(text.toLowerCase()))
