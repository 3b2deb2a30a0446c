const collator = new Intl.Collator('zh-u-co-pinyin')
const letters = [...'ABCDEFGHJKLMNOPQRSTWXYZ']

/** The letter under which an index lists a name: of a Chinese one the first of its pinyin. */
export function initialOf(name: string | null | undefined) {
  const [first = ''] = name ?? ''
  if (!/\p{Script=Han}/u.test(first))
    return first.toUpperCase()
  // In the order of the pinyin, U+FDD0 with a letter stands before the characters of that letter.
  return letters.findLast(letter => collator.compare(first, `\uFDD0${letter}`) >= 0) ?? first
}

/** Rows in the order of their letters, for an `<IndexList>`. */
export function underLetters<Row>(rows: readonly Row[], letterOf: (row: Row) => string) {
  const groups: Record<string, Row[]> = {}
  for (const row of rows)
    (groups[letterOf(row)] ??= []).push(row)
  return Object.keys(groups).sort().map(letter => ({ letter, rows: groups[letter]! }))
}
