/*
 * Grades a machine from its check answers, stores the report and numbers the nodes of check
 * templates. A report passes from `saveReport` through `savedReport` to `gradeOf`, and `defectsOf`
 * supplies the defects for both the grade's text and the report's error list. `templateOf` works
 * apart from this: it derives ids from positions and can preselect the battery's result.
 */
import type { Colleague } from './company-stock'
import type { TemplateRecord } from './data/quality'
import type { Call } from './operation'
import type { AttachedReport, CategoryAnswer, CheckCategory, CheckItem, CheckOption, FinenessGrade, QualityReport, QualityTemplate, ReportAnswer } from '@/records/quality'
import type { Id } from '@/records/reply'
import { finenessNames } from './data/catalogue'

/**
 * The status may come as text, and "0" alone would be truthy; hence the detour through a number.
 * Empty, missing or unreadable ones count as normal.
 */
const isAbnormal = ({ status }: ReportAnswer) => Boolean(Number(status))

/**
 * Drops the normal answers of an item, then the items left with none. It works on copies, so the
 * report's own lists stay whole.
 */
const defectsOf = (answers: CategoryAnswer[]) => answers
  .flatMap(({ subList }) => subList ?? [])
  .map(item => ({ ...item, subList: item.subList.filter(isAbnormal) }))
  .filter(({ subList }) => subList.length > 0)

/** So many defects cost one grade more. */
const steps = [1, 2, 4, 6, 9]

/** What the answers make of a machine, unless its dealer has graded it. */
export function gradeOf(answers: CategoryAnswer[], dealersGrade = ''): FinenessGrade {
  // Without answers there is no grade, and the dealer's isn't consulted either.
  if (!answers.length)
    return { fineness: -1, prefix: '', suffix: '', errorMsg: '' }
  const defects = defectsOf(answers)
  // Counts abnormal answers: an item with two of them adds 2 here, but only 1 to the `errorCount`
  // of its category.
  const count = defects.flatMap(({ subList }) => subList).length
  // An index into `finenessNames`. Five defects reach the steps 1, 2 and 4, which gives 1 + 3 = 4.
  // Counting yields 1 for no defects up to 6 for nine or more, so index 0 comes only from the
  // dealer.
  const fineness = finenessNames.includes(dealersGrade) ? finenessNames.indexOf(dealersGrade) : 1 + steps.filter(step => count >= step).length
  return {
    fineness,
    prefix: finenessNames[fineness],
    suffix: count ? `${count}处异常` : '功能正常',
    errorMsg: count ? `检测发现：${defects.map(({ name, subList }) => `${name}${subList.map(({ name, inputName }) => inputName || name).join('、')}`).join('，')}。` : '各项检测均正常。',
  }
}

/** A report as it is read, of what was sent. */
export function savedReport({ realshotFile, reportList = [], imgList = [], goodsLevel, ...report }: Partial<AttachedReport>): QualityReport {
  const { fineness, prefix, suffix, errorMsg } = gradeOf(reportList, goodsLevel)
  const reportContentList = reportList.map(({ subList, ...category }) => {
    const items = (subList ?? []).map(item => ({ ...item, parentStatus: Number(item.subList.some(isAbnormal)) }))
    const errorCount = items.filter(({ parentStatus }) => parentStatus).length
    return { ...category, isOpen: false, subList: items, errorCount, successCount: items.length - errorCount }
  })
  // What was sent goes first, so that the derived fields below override any of the same name.
  return {
    ...report,
    fineness,
    prefix,
    suffix,
    errorContent: errorMsg,
    zvFineness: goodsLevel,
    reportContentList,
    errorList: defectsOf(reportList),
    totalSize: reportContentList.flatMap(({ subList }) => subList).length,
    erpMachineImageList: imgList.map(({ viewType, imgUrl }) => ({ viewType, imgUrl })),
    appearanceImg: imgList.map(({ imgUrl }) => imgUrl),
  }
}

/** A new report takes the place of the machine's old one. A company photographs its machines nowhere else. */
export function saveReport(call: Call, machineId: Id, report: Partial<AttachedReport>) {
  // Worked out before the old report is removed, so an error in grading leaves that one in place.
  const saved = savedReport(report)
  call.own.reports.remove(machineId)
  call.own.reports.insert({ ...saved, machineId })
  // A report without pictures leaves the machine's images alone.
  if (call.edition === 'company' && saved.appearanceImg?.length)
    (call as Colleague).own.machines.get(machineId).images = saved.appearanceImg
}

/** Which results the battery's health stands for; the last is everything below the others. */
function withHealth(item: CheckItem, health: string | undefined): CheckItem {
  if (item.name !== '电池健康度')
    return item
  const percent = Number.parseInt(health ?? '')
  const options = item.subList
  // Takes the first option whose leading number isn't above the percentage, so options must run
  // from high to low: of 90, 80 and 70, a health of 85 picks 80. Below them all the last one is
  // taken. An unreadable health picks none. In `defaultSelect` 0 marks the chosen option.
  const fitting = Number.isNaN(percent) ? undefined : options.find(({ name }) => Number.parseInt(name) <= percent) ?? options.at(-1)
  return { ...item, subList: options.map(option => ({ ...option, defaultSelect: option === fitting ? 0 : 1 })) }
}

/** Every node has an id by its place. */
export function templateOf({ categories, templateId, templateType, templateName, categoryId }: TemplateRecord, batteryHealth?: string): QualityTemplate & { checkContentVOList: CheckCategory[] } {
  const checkContentVOList = categories.map((category, at) => {
    // In template 3, the third option of the first item in the second category gets 3020103:
    // 3000000 + 20000 + 100 + 3. Ids stay distinct up to 99 categories, items or options per
    // level. Moving a node changes its id.
    const qualityId = Number(templateId) * 1e6 + (at + 1) * 1e4
    const subList = category.subList.map((item, place): CheckItem => {
      const itemId = qualityId + (place + 1) * 100
      const options = item.subList.map((option, last): CheckOption => ({ ...option, id: itemId + last + 1, qualityId: itemId + last + 1 }))
      return withHealth({ ...item, qualityId: itemId, subList: options }, batteryHealth)
    })
    return { ...category, qualityId, subList, ids: [qualityId, ...subList.flatMap(item => [item.qualityId, ...item.subList.map(({ id }) => id)])] }
  })
  // A hidden category hides all its items, whatever they say themselves; `simpleTotal` leaves
  // these out.
  const items = checkContentVOList.flatMap(({ hide, subList }) => subList.map(item => hide || item.hide))
  return { templateId, templateType, templateName, categoryId, checkContentVOList, checkTotal: items.length, simpleTotal: items.filter(hidden => !hidden).length }
}
