/*
 * Draws the parcel label as a list of objects at fixed places: courier, barcode and number on top,
 * then the receiver, then the sender and the order number. Texts share one helper that shrinks
 * nothing by itself but asks fittingSize for the font size.
 */
import type { OrderRecord } from './data/orders'
import type { FilledObject } from './labels/objects'
import type { LabelDrawing } from '@/records/printing'
import { courierOf } from './data/orders'
import { fittingSize } from './labels/lines'
import { canvas, labelObject } from './labels/objects'

/**
 * What is given replaces the defaults before the size is worked out, so the fitting knows the real
 * box. The fitted size comes last and replaces the one asked for.
 */
const line = (top: number, text: string, given: Partial<FilledObject> = {}) => {
  const object = { left: 20, top, width: 568, height: 32, text, fontSize: 26, ...given }
  return labelObject('textbox', { ...object, fontSize: fittingSize(text, object) })
}
const rule = (top: number) => labelObject('line', { left: 12, top, width: 584 })

/** The label of a parcel. */
export function waybillOf({ logisticsNo, logisticsType, sender = [], receiver, receiverPhone, receiverAddress, platOrderNo }: OrderRecord): LabelDrawing {
  // Places below don't move by themselves: the address ends at 248 + 64 = 312, just above the rule
  // at 322, so a taller box means shifting what follows.
  const [width, height] = [76, 60]
  const objects = [
    line(14, courierOf(logisticsType), { fontSize: 34, height: 42, fontWeight: 'bold' }),
    labelObject('barcode', { left: 20, top: 66, width: 568, height: 84, custom_content: logisticsNo! }),
    line(156, logisticsNo!, { textAlign: 'center' }),
    rule(196),
    line(208, `收 ${receiver} ${receiverPhone}`, { fontWeight: 'bold', fontSize: 30, height: 38 }),
    line(248, receiverAddress, { height: 64 }),
    rule(322),
    line(334, `寄 ${sender[0] ?? ''}`),
    line(366, sender[1] ?? '', { height: 60, fontSize: 24 }),
    line(436, `订单 ${platOrderNo}`, { fontSize: 22 }),
  ]
  return { width, height, templateData: canvas(objects), dataURL: '', templateId: '', templateName: '快递面单', templateType: '1' }
}
