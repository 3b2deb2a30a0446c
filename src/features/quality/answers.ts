import type { CategoryAnswer, CheckCategory, CheckItem, CheckOption, QualityTemplate, ReportAnswer } from '@/records/quality'
import type { Id } from '@/records/reply'
import { sameId } from '@/utils/common/ids'

interface Named { name: string }

/** Answers know their template by names only. */
const find = <Node extends Named>(nodes: readonly Node[] | null | undefined, { name }: Named) => nodes?.find(node => node.name === name)

interface TemplateNode extends Named {
  status?: Id
  defaultSelect?: Id | null
  subList?: TemplateNode[]
}

/** What a report says before anybody has looked; an item without a default stays open. */
export function defaultAnswers({ checkContentVOList }: QualityTemplate): CategoryAnswer[] {
  const answered = (nodes: TemplateNode[] | null | undefined): Named[] => (nodes ?? []).flatMap(({ name, status, defaultSelect, subList }) => {
    if (sameId(defaultSelect, 0))
      return [{ name, status }]
    const answers = answered(subList)
    return answers.length ? [{ name, status, subList: answers }] : []
  })
  return answered(checkContentVOList) as CategoryAnswer[]
}

/** The results that were chosen for an item. */
export const answersTo = (report: readonly CategoryAnswer[], category: CheckCategory, item: CheckItem): ReportAnswer[] | undefined =>
  find(find(report, category)?.subList, item)?.subList

export const answerOf = (answers: readonly ReportAnswer[] | undefined, option: CheckOption) => find(answers, option)

/** The results or items under this name, to which one can be added. */
function entryOf<Entry extends Named & { subList: unknown[] }>(entries: Entry[], { name }: Named): Entry {
  return find(entries, { name }) ?? entries[entries.push({ name, subList: [] } as Named as Entry) - 1]!
}

/** Answers an item by a tap on a result. Only abnormal ones stand beside each other, and the last one stays. */
export function choose(report: CategoryAnswer[], category: CheckCategory, item: CheckItem, option: CheckOption) {
  const answer = entryOf(entryOf(report, category).subList, item)
  answer.pic = ''
  const { name, status } = option
  // With the words that were typed for it.
  const chosen = find(answer.subList, option)
  const abnormal = answer.subList.filter(other => !sameId(other.status, 0))
  if (!item.multiSelect || sameId(status, 0))
    answer.subList = [chosen ?? { name, status }]
  else if (!chosen)
    answer.subList = [...abnormal, { name, status }]
  else if (abnormal.length > 1)
    answer.subList = abnormal.filter(other => other !== chosen)
}

export const mentions = (nodes: readonly Named[] | null | undefined, words: string) => JSON.stringify(nodes ?? []).includes(words)
