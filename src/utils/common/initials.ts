const collator = new Intl.Collator('zh-u-co-pinyin')
const letters = [...'ABCDEFGHJKLMNOPQRSTWXYZ']

/** The letter under which an index lists a name: of a Chinese one the first of its pinyin. */
export function initialOf(name: string) {
  const [first = ''] = name
  if (!/\p{Script=Han}/u.test(first))
    return first.toUpperCase()
  // In the order of the pinyin, U+FDD0 with a letter stands before the characters of that letter.
  return letters.findLast(letter => collator.compare(first, `\uFDD0${letter}`) >= 0) ?? first
}
