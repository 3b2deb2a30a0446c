import type { FilledObject } from './objects'
import type { LabelDrawing } from '@/records/printing'
import { fittingSize } from './lines'

/** What a label can say of a machine. */
export const machineFields = {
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

export type MachineField = keyof typeof machineFields

/** A barcode has no Chinese. */
export const barcodeFields: MachineField[] = ['imeiNoFirst', 'batteryHealth', 'retailAmount', 'purchaseTime']

/** The drawing with the record's own data: a long text in smaller type. A code of nothing can't be printed and is left out. */
export function fill(drawing: LabelDrawing, record: Partial<Record<MachineField, unknown>>): LabelDrawing {
  const objects = (drawing.templateData.objects as FilledObject[]).map((object) => {
    const said = object.custom_mode === 'field' ? String(record[object.custom_field!] ?? '') : undefined
    return said === undefined ? object : { ...object, text: said, custom_content: said, fontSize: fittingSize(said, object) }
  }).filter(({ custom_type, custom_content }) => custom_content || !['barcode', 'qrcode'].includes(custom_type))
  return { ...drawing, templateData: { ...drawing.templateData, objects } }
}
