/*
 * Builds the sample print templates that a store and a company start with. The label constants are
 * lists of drawn objects, and template wraps such a list into a full record by way of canvas. Both
 * table builders take the two templates of shared, and a store adds its label kinds and an
 * accessory template. The labelId of a template refers to a row of printLabels, so the two have to
 * change together.
 */
import type { FilledObject } from '../labels/objects'
import type { CompanyTables, SharedTables, StoreTables } from '../table'
import type { PrintTemplate, PrintType } from '@/records/printing'
import { canvas, labelObject } from '../labels/objects'
import { table } from '../table'

declare module '../table' {
  interface SharedTables {
    /** Those of the system belong to nobody. */
    printTemplates: Table<PrintTemplate>
  }

  interface StoreTables {
    printLabels: Table<{ printLabelId: number, labelName: string }>
  }
}

/**
 * Since given is spread last, it overrides the defaults. Those assume a width of 400: 16 on the
 * left, 368 of text and 16 left over.
 */
const text = (top: number, text: string, given: Partial<FilledObject> = {}) =>
  labelObject('textbox', { left: 16, top, width: 368, height: 28, text, ...given })
const field = (custom_field: FilledObject['custom_field']) => ({ custom_mode: 'field', custom_field }) as const

const machineLabel = [
  text(14, '型号', { ...field('productName'), fontSize: 32, fontWeight: 'bold', height: 42 }),
  text(58, '内存', { ...field('memory'), width: 120 }),
  text(58, '颜色', { ...field('color'), left: 140, width: 160 }),
  text(58, '成色', { ...field('fineness'), left: 304, width: 80, textAlign: 'right' }),
  labelObject('barcode', { ...field('imeiNoFirst'), left: 16, top: 102, width: 368, height: 76, custom_content: '123456789012345' }),
  text(190, 'IMEI', { ...field('imeiNoFirst'), textAlign: 'center' }),
]

const priceLabel = [
  labelObject('rect', { left: 8, top: 8, width: 384, height: 224, strokeWidth: 3 }),
  text(34, '今日特价', { fontSize: 56, fontWeight: 'bold', height: 65, textAlign: 'center' }),
  labelObject('line', { left: 40, top: 116, width: 320 }),
  text(136, '全场配件八折\n一年质保', { fontSize: 32, height: 74, textAlign: 'center' }),
]

/**
 * The fixed caption runs from 16 to 126, exactly where the price begins, so widening one means
 * moving the other.
 */
const accessoryLabel = [
  text(14, '配件名称', { ...field('accessoryName'), fontSize: 32, fontWeight: 'bold', height: 42 }),
  text(62, '零售价 ￥', { width: 110 }),
  text(58, '零售价', { ...field('retailAmount'), left: 126, width: 250, fontSize: 30, fontWeight: 'bold', height: 36 }),
  labelObject('barcode', { ...field('accessoryNo'), left: 16, top: 102, width: 368, height: 76, custom_content: 'PJ230015' }),
  text(190, '配件编号', { ...field('accessoryNo'), textAlign: 'center' }),
]

/**
 * The overrides in given reach only the top level of the record. The id, name, type and size
 * inside data come from the parameters and the fixed 50 by 30, so a width in given would leave
 * data at 50.
 */
function template(printTemplateId: number, templateName: string, printType: PrintType, objects: FilledObject[], given: Partial<PrintTemplate> = {}): PrintTemplate {
  const [width, height] = [50, 30]
  return {
    printTemplateId,
    templateName,
    printType,
    isSystem: 1,
    isEnabled: false,
    width,
    height,
    // Drawn when somebody wants to see them.
    thumbnail: '',
    data: { width, height, templateData: canvas(objects), dataURL: '', templateId: printTemplateId, templateName, templateType: String(printType) },
    ...given,
  }
}

/**
 * Called without a labelId, as for a company, it leaves the machine template tied to no label
 * kind.
 */
const shared = (labelId?: number) => [
  template(1, '机器标签', 1, machineLabel, { labelId, isEnabled: true }),
  template(2, '特价牌', 2, priceLabel),
]

export function store(): Partial<StoreTables & SharedTables> {
  return {
    printLabels: table('printLabelId', [
      { printLabelId: 1, labelName: '机器模板' },
      { printLabelId: 2, labelName: '配件模板' },
    ]),
    printTemplates: table('printTemplateId', [
      ...shared(1),
      template(3, '配件标签', 1, accessoryLabel, { labelId: 2, isEnabled: true }),
    ]),
  }
}

export function company(): Partial<CompanyTables & SharedTables> {
  return { printTemplates: table('printTemplateId', shared()) }
}
