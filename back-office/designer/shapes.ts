import type { FilledObject } from '../labels/objects'
import { lineHeight, linesOf } from '../labels/lines'
import { labelObject } from '../labels/objects'

/** What can be put on a label. */
export const kinds = {
  textbox: { name: '文本', create: () => labelObject('textbox', { width: 200, text: '文本' }) },
  barcode: { name: '条码', create: () => labelObject('barcode', { width: 320, height: 70, custom_content: '123456' }) },
  qrcode: { name: '二维码', create: () => labelObject('qrcode', { width: 110, height: 110, custom_content: '123456' }) },
  rect: { name: '矩形', create: () => labelObject('rect', { width: 120, height: 70 }) },
  circle: { name: '圆形', create: () => labelObject('circle', { width: 80, height: 80 }) },
  line: { name: '直线', create: () => labelObject('line', { width: 200 }) },
}

export type Kind = keyof typeof kinds

export const isCode = ({ custom_type }: FilledObject) => custom_type === 'barcode' || custom_type === 'qrcode'

/** A text is as high as its lines. */
export function fitText(object: FilledObject) {
  if (object.custom_type === 'textbox')
    object.height = Math.ceil(linesOf(object.text, object.width / object.fontSize).length * object.fontSize * lineHeight)
}

const turned = (x: number, y: number, angle: number) =>
  ({ 0: [x, y], 90: [-y, x], 180: [-x, -y], 270: [y, -x] }[angle] as [number, number])

/** By 90 degrees about the middle; an object's corner is what its place is measured from. */
export function turn(object: FilledObject) {
  const middle = [object.width / 2, object.height / 2] as const
  const before = turned(...middle, object.angle)
  object.angle = (object.angle + 90) % 360
  const after = turned(...middle, object.angle)
  object.left = Math.round(object.left + before[0] - after[0])
  object.top = Math.round(object.top + before[1] - after[1])
}

/** By as much as its corner was dragged. */
export function resize(object: FilledObject, from: { width: number, height: number }, dx: number, dy: number) {
  const [right, down] = turned(dx, dy, (360 - object.angle) % 360)
  const round = object.custom_type === 'circle' || object.custom_type === 'qrcode'
  object.width = Math.max(20, Math.round(from.width + (round ? Math.max(right, down) : right)))
  if (round)
    object.height = object.width
  else if (object.custom_type !== 'line')
    object.height = Math.max(10, Math.round(from.height + down))
  fitText(object)
}
