import type { FilledObject } from './objects'
import type { LabelDrawing } from '@/records/printing'
import { fittingSize } from './lines'

/** What a label can say of a machine. */
const machineFields = {
  productName: '型号',
  memory: '内存',
  color: '颜色',
  fineness: '成色',
  imeiNoFirst: 'IMEI',
  batteryHealth: '电池健康',
  retailAmount: '零售价',
  shopName: '门店',
  purchaseTime: '采购时间',
}

const accessoryFields = {
  accessoryName: '配件名称',
  accessoryNo: '配件编号',
  retailAmount: '零售价',
}

export const fieldNames = { ...machineFields, ...accessoryFields }
export type LabelField = keyof typeof fieldNames

/** A company labels machines only, and its labels have no kind. */
export const fieldsOf = (labelId?: string) => Object.keys(labelId === '2' ? accessoryFields : machineFields) as LabelField[]

/** A barcode has no Chinese. */
export const barcodeFields: LabelField[] = ['imeiNoFirst', 'batteryHealth', 'accessoryNo', 'retailAmount', 'purchaseTime']

/** The drawing with the record's own data: a long text in smaller type. A code of nothing can't be printed and is left out. */
export function fill(drawing: LabelDrawing, record: Partial<Record<LabelField, unknown>>): LabelDrawing {
  const objects = (drawing.templateData.objects as FilledObject[]).map((object) => {
    const said = object.custom_mode === 'field' ? String(record[object.custom_field!] ?? '') : undefined
    return said === undefined ? object : { ...object, text: said, custom_content: said, fontSize: fittingSize(said, object) }
  }).filter(({ custom_type, custom_content }) => custom_content || !['barcode', 'qrcode'].includes(custom_type))
  return { ...drawing, templateData: { ...drawing.templateData, objects } }
}
