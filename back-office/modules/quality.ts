/*
 * Keeps the templates that quality reports are filled in from, by category. What a template checks
 * is stored in its record, while the choice of the one in use and the three custom texts live in a
 * separate settings row, made by `settingsOf` when first needed. That is why a system template can
 * be chosen although `ownTemplate` refuses to change it. Creating, renaming and copying pass
 * through `refuseTaken` before they write.
 */
import type { TemplateRecord } from '../data/quality'
import type { Call, Operations } from '../operation'
import type { QualityTemplateSummary, TemplateDraft } from '@/records/quality'
import type { Id } from '@/records/reply'
import { sameId } from '@/utils/common/ids'
import { categories } from '../data/catalogue'
import { photoSlots } from '../data/quality-templates'
import { gradeOf, templateOf } from '../quality'
import { ok, refuse } from '../reply'

/** What the dealer made of a template, everybody's ones included. */
const settingsOf = ({ own }: Call, templateId: Id) =>
  own.templateSettings.find({ templateId }) ?? own.templateSettings.insert({ templateId, inUse: false, contentOne: '', contentTwo: '', contentThree: '' })

/** The template that the category's reports begin with. Where nobody has chosen, the first. */
function templateInUse({ own }: Call, categoryId: Id) {
  const templates = own.checkTemplates.filter({ categoryId })
  // The first template whose settings mark it wins. A category without templates gives undefined,
  // which callers have to handle.
  return templates.find(({ templateId }) => own.templateSettings.some({ templateId, inUse: true })) ?? templates[0]
}

function summaryOf({ templateId, templateName, templateType, categories }: TemplateRecord, templateApply: boolean): QualityTemplateSummary {
  // Items are counted across all categories of the template, then their options: two categories of
  // 3 and 2 items with 4 options each give a `termNum` of 5 and a `termResultNum` of 20.
  const items = categories.flatMap(({ subList }) => subList)
  return { id: templateId, templateId, templateName, templateType, termNum: items.length, termResultNum: items.flatMap(({ subList }) => subList).length, templateApply }
}

/**
 * Names are unique within a category. The template's own id is left out of the search, so saving
 * it under its present name isn't refused.
 */
const isTaken = ({ own }: Call, { categoryId, templateName, templateId }: Partial<TemplateDraft>) =>
  own.checkTemplates.some(other => sameId(other.categoryId, categoryId) && other.templateName === templateName && !sameId(other.templateId, templateId))

function refuseTaken(call: Call, template: Partial<TemplateDraft>) {
  if (isTaken(call, template))
    refuse('模版名称已被占用，请更改')
}

/** Everybody's templates are nobody's to change. */
function ownTemplate({ own }: Call, templateId: Id) {
  // A `templateType` of 0 or none marks a system template; those made here get 1.
  const template = own.checkTemplates.get(templateId)
  return template.templateType ? template : refuse('系统模版不可修改')
}

/** The first result of an item is its default. */
function categoryOf({ parentName, checkContentVOList }: TemplateDraft): TemplateRecord['categories'][number] {
  // Position decides, whatever the form sent: three options get 0, 1 and 1. Moving another option
  // to the front therefore changes the default.
  const subList = checkContentVOList.map(item => ({ ...item, subList: item.subList.map((option, at) => ({ ...option, defaultSelect: at ? 1 : 0 })) }))
  return { name: parentName, subList }
}

export const both: Operations = {
  'GET /erp/checkTemplate/getCategoryAll': () => ok(categories),
  'GET /erp/checkTemplate/getTemplateList': (call) => {
    const { categoryId } = call.query
    // Found once and compared by identity, so at most one row of the list has `templateApply` set.
    const used = templateInUse(call, categoryId)
    return ok(call.own.checkTemplates.filter({ categoryId }).map(template => summaryOf(template, template === used)))
  },
  'GET /erp/checkTemplate/getTemplateById/:id': ({ own, params }) => ok(templateOf(own.checkTemplates.get(params.id))),
  'GET /erp/checkTemplate/getDefaultTemplateById': (call) => {
    const { id, categoryId, batteryHealth } = call.query
    // A given id comes first, then the category's template in use, then null. `isDel` tells the
    // caller that the id it asked for is gone, even though another template is returned in its
    // place.
    const named = id ? call.own.checkTemplates.find(id) : undefined
    const template = named ?? templateInUse(call, categoryId)
    return ok(template ? templateOf(template, batteryHealth) : null, { isDel: Boolean(id && !named) })
  },
  'GET /erp/checkTemplate/getTemplateExample': ({ query }) => ok(photoSlots(query.categoryId)),
  'POST /erp/checkTemplate/selectFinenessByIds': ({ body }) => ok(gradeOf(body.reportList, body.customFineness)),

  /** 0: free. */
  'GET /erp/checkTemplate/checkTemplateName': call => ok(Number(isTaken(call, call.query))),
  'POST /erp/checkTemplate/updateTemplateName': (call) => {
    refuseTaken(call, call.body)
    ownTemplate(call, call.body.templateId).templateName = call.body.templateName
    return ok()
  },
  'GET /erp/checkTemplate/copyTemplate': (call) => {
    const { id, templateName } = call.query
    // Read with a plain `get`, since copying a system template is allowed. Inside this handler
    // `categories` means the template's own, not the imported catalogue.
    const { categoryId, categories } = call.own.checkTemplates.get(id)
    // No `templateId` is passed, so the source's own name counts as taken too.
    refuseTaken(call, { categoryId, templateName })
    // A deep copy, because saving a category splices into this array and would otherwise change
    // the source as well. Type 1 makes the copy editable.
    call.own.checkTemplates.insert({ categoryId, templateName, templateType: 1, categories: structuredClone(categories) })
    return ok()
  },
  'DELETE /erp/checkTemplate/del': (call) => {
    const { templateId } = ownTemplate(call, call.query.id)
    call.own.checkTemplates.remove(templateId)
    // The settings go along, or a row would remain that belongs to no template.
    call.own.templateSettings.remove({ templateId })
    return ok()
  },
  'PUT /erp/checkTemplate/setUpDefaultTemplate/:id': (call) => {
    const { categoryId, templateId } = call.own.checkTemplates.get(call.params.id)
    // Writes to each template of the category, so that exactly one is left in use.
    for (const other of call.own.checkTemplates.filter({ categoryId }))
      settingsOf(call, other.templateId).inUse = other.templateId === templateId
    return ok()
  },
  'POST /erp/checkTemplate/saveQualityTemplate': (call) => {
    const draft: TemplateDraft = call.body
    const category = categoryOf(draft)
    if (!draft.templateId) {
      refuseTaken(call, draft)
      call.own.checkTemplates.insert({ categoryId: Number(draft.categoryId), templateName: draft.templateName, templateType: 1, categories: [category] })
      return ok()
    }
    const template = ownTemplate(call, draft.templateId)
    // `delIds` names the category that the draft replaces. The index is used on
    // `template.categories`, so `templateOf` has to list the categories in that same order.
    const place = templateOf(template).checkContentVOList.findIndex(({ qualityId }) => sameId(qualityId, draft.delIds?.[0]))
    // Found at 1, the category there is replaced in place. Not found among three, the splice
    // starts at 3, where there is nothing to delete, and so appends.
    template.categories.splice(place < 0 ? template.categories.length : place, 1, category)
    return ok()
  },

  'GET /erp/checkTemplate/getTemplateCustomContent': call => ok(settingsOf(call, call.query.id)),
  'POST /erp/checkTemplate/updateTemplateCustomContent': ({ own, body: { id, contentOne, contentTwo, contentThree } }) => {
    // Only the texts are copied, so `inUse` can't be changed by this route.
    Object.assign(own.templateSettings.get(id), { contentOne, contentTwo, contentThree })
    return ok()
  },
}
