import { answerOf } from '@/platform/worker'
import { underLetters } from '@/utils/common/initials'

interface City {
  name: string
  /** Such as "chong qing shi". */
  pinyin: string
}

/** The pinyin of names. The dictionary takes a phone a second, in which the screen can be used already. */
const readings = new Map<string, string>()

export async function indexCities(names: readonly string[]) {
  const unread = names.filter(name => !readings.has(name))
  if (unread.length) {
    const worker = new Worker(new URL('./pinyin-worker.ts', import.meta.url), { type: 'module' })
    const read = await answerOf<string[]>(worker, unread)
    unread.forEach((name, at) => readings.set(name, read[at]!))
  }
  return underLetters(names.map((name): City => ({ name, pinyin: readings.get(name)! })), ({ pinyin }) => pinyin.charAt(0).toUpperCase())
}

/** By name or pinyin, with blanks between the syllables or without. */
export const isCalled = (text: string) => ({ name, pinyin }: City) =>
  [name, pinyin, pinyin.replaceAll(' ', '')].some(called => called.toLowerCase().includes(text.toLowerCase()))
