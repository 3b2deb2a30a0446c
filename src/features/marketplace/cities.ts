import { answerOf } from '@/platform/worker'
import { underLetters } from '@/utils/common/initials'

export interface City {
  name: string
  /** Such as "chong qing shi". */
  pinyin: string
}

/** The dictionary of readings takes a phone a second, in which the screen can be used already. */
export async function indexCities(names: readonly string[]) {
  const worker = new Worker(new URL('./pinyin-worker.ts', import.meta.url), { type: 'module' })
  const pinyin = await answerOf<string[]>(worker, names)
  return underLetters(names.map((name, at): City => ({ name, pinyin: pinyin[at]! })), ({ pinyin }) => pinyin.charAt(0).toUpperCase())
}

/** By name or pinyin, with blanks between the syllables or without. */
export const isCalled = (text: string) => ({ name, pinyin }: City) =>
  [name, pinyin, pinyin.replaceAll(' ', '')].some(called => called.toLowerCase().includes(text.toLowerCase()))
