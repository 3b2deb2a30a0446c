import type { Fact } from '@/components/facts'
import type { CardUsageLine, PunchCard } from '@/records/members'
import { sameId } from '@/utils/common/ids'

export const validityOf = ({ permanentFlag, expireDay }: PunchCard) => sameId(permanentFlag, 1) ? '永久' : `${expireDay} 天`

type Count = number | null | undefined

/** Blanks that a text keeps at both sides of a number. */
const spaced = (count: Count) => `\u2002${count ?? 0}\u2002`

/** From a number of uses to another. */
export const usesLine = (before: string, count: Count, between: string, after: Count) => `${before}${spaced(count)}次，${between}${spaced(after)}次`

/** Each card, and what became of it: `cardFacts(cardLinesOf(record), '消费次卡：', '本次使用')`. */
export const cardFacts = (lines: CardUsageLine[], label: string, done: string): Fact[] =>
  lines.map(({ cardName, thisNum, remainingNum }) => ({ label, text: `${cardName ?? '--'}\n${usesLine(done, thisNum, '剩余', remainingNum)}` }))
