/*
 * Lists, draws, edits and prints the print templates of a company. Handlers look templates up
 * through `templatesOf`, and those of print type 1 compete to be the default of their kind of
 * label. `makeDefault` keeps that choice, both when a user switches and when the default is
 * deleted. The store's printer route fills the default's drawing with machine rows, while the
 * company route returns the default itself.
 */
import type { Call, Operations } from '../operation'
import type { PrintTemplate } from '@/records/printing'
import type { Id } from '@/records/reply'
import { svgAddress } from '@/utils/common/addresses'
import { fill } from '../labels/fields'
import { machineOf, rowOf } from '../machines'
import { ok, refuse } from '../reply'

/** A company's templates have no kind of label. */
const alike = (one?: Id | null, other?: Id | null) => String(one ?? '') === String(other ?? '')

/** Own or not, of the kind of label if there are several. */
const templatesOf = ({ own }: Call, printType: number, labelId?: Id | null) =>
  own.printTemplates.filter(template => Number(template.printType) === printType
    && (printType === 2 || !labelId || alike(template.labelId, labelId)))

/**
 * Without a `labelId` the first enabled template of type 1 counts, whatever its label; with none
 * enabled the result is undefined.
 */
const defaultOf = (call: Call, labelId?: Id | null) => templatesOf(call, 1, labelId).find(({ isEnabled }) => isEnabled)

/** The drawing that machines are printed with. */
export const defaultTemplate = (call: Call, labelId?: Id) => defaultOf(call, labelId) ?? refuse('请先设置默认模板')

/**
 * Touches just the templates that share the label, so every kind of label keeps its own default.
 * The comparison is by identity: a copy of the stored template would switch all of them off.
 */
function makeDefault(call: Call, template: PrintTemplate) {
  for (const other of templatesOf(call, 1)) {
    if (alike(other.labelId, template.labelId))
      other.isEnabled = other === template
  }
}

function ownTemplate({ own }: Call, id: Id) {
  const template = own.printTemplates.get(id)
  return template.isSystem === 1 ? refuse('系统模板不能修改') : template
}

/** With its picture. What draws it is large, and few ask. */
async function drawn(template: PrintTemplate) {
  // The picture is kept on the template, in both places where it is read, so later requests skip
  // the import and the drawing.
  if (!template.thumbnail) {
    const { pictureOf } = await import('../labels/label-picture')
    template.thumbnail = template.data.dataURL = svgAddress(pictureOf(template.data))
  }
  return template
}

export const both: Operations = {
  'GET /erp/print/getTemplateList/:printType': async call =>
    ok(await Promise.all(templatesOf(call, Number(call.params.printType), call.query.labelId).map(drawn))),
  'GET /erp/print/getTemplateById/:id': async ({ own, params }) => ok(await drawn(own.printTemplates.get(params.id))),
  'PUT /erp/print/switchTemplate/:id': (call) => {
    makeDefault(call, call.own.printTemplates.get(call.params.id))
    return ok()
  },
  'POST /erp/print/insertOrUpdate': (call) => {
    // An id means a merge of the sent fields into an existing template. For a new one the two
    // flags come after the spread, so the form can't create a system template or an enabled one.
    const { printTemplateId, ...fields } = call.body
    if (printTemplateId)
      Object.assign(ownTemplate(call, printTemplateId), fields)
    else
      call.own.printTemplates.insert({ ...fields, isSystem: 0, isEnabled: false })
    return ok()
  },
  'DELETE /erp/print/del/:id': (call) => {
    // Read before the removal, since the label and the flag decide who becomes the next default.
    const { printTemplateId, labelId, isEnabled } = ownTemplate(call, call.params.id)
    call.own.printTemplates.remove(printTemplateId)
    if (isEnabled)
      makeDefault(call, templatesOf(call, 1, labelId)[0])
    return ok()
  },
}

/**
 * In the list of labels with templates, a label without an enabled template has an undefined
 * `templateName`.
 */
export const store: Operations<'store'> = {
  'GET /erp/print/getTemplateLabelList': ({ own }) => ok(own.printLabels.rows),
  'GET /erp/print/getTemplateLabelAndPrintList': call =>
    ok(call.own.printLabels.rows.map(label => ({ ...label, templateName: defaultOf(call, label.printLabelId)?.templateName }))),
  'POST /erp/print/printer': (call) => {
    // Printing uses label 1 and looks up the template before any machine. The reply has one filled
    // drawing per id, in the order sent.
    const template = defaultTemplate(call, 1)
    const machines = (call.body.machineIds as Id[]).map(id => rowOf(call, machineOf(call, id)))
    return ok(machines.map(machine => fill(template.data, machine)))
  },
}

export const company: Operations<'company'> = {
  'GET /erp/print/getPrinterTemplate': call => ok(defaultOf(call)),
}
