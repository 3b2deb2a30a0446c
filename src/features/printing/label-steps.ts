/*
 * Translates the objects of a label drawing into an ordered list of printer calls, without
 * touching the printer itself. Each object first sets the orientation and then adds the steps of
 * its kind, so the order of the list must be kept when it is run. Positions are worked out in the
 * designer's pixels by angle, and turned into millimetres last.
 */
import type { PrinterOperation } from './label-printer-plugin'
import type { LabelDrawing, LabelObject } from '@/records/printing'
import { pxToMm } from '@/utils/common/measures'

/** One call of the printer. */
export type PrintStep = [operation: PrinterOperation, given: object]

type Box = Pick<LabelObject, 'left' | 'top' | 'width' | 'height'>
type ByAngle<Result> = Partial<Record<number, (box: Box) => Result>>

/** The designer turns an object about its corner, the printer turns codes and shapes about their middle. */
const corners: ByAngle<{ x: number, y: number }> = {
  0: ({ left, top }) => ({ x: left, y: top }),
  // The middle stays where the designer shows it. With left 100, top 0, width 40 and height 20,
  // the turned object fills x 80 to 100 and y 0 to 40; its middle is 90, 20, so the unturned
  // corner is 70, 10.
  90: ({ left, top, width, height }) => ({ x: left - width / 2 - height / 2, y: top + width / 2 - height / 2 }),
  180: ({ left, top, width, height }) => ({ x: left - width, y: top - height }),
  270: ({ left, top, width, height }) => ({ x: left - width / 2 + height / 2, y: top - width / 2 - height / 2 }),
}

/** Of a text the printer wants the box that it fills when turned. */
const textBoxes: ByAngle<{ x: number, y: number, width: number, height: number }> = {
  0: ({ left, top, width, height }) => ({ x: left, y: top, width, height }),
  // Width and height change places here: the same 40 by 20 box at 100, 0 becomes x 80, y 0, width
  // 20, height 40.
  90: ({ left, top, width, height }) => ({ x: left - height, y: top, width: height, height: width }),
  180: ({ left, top, width, height }) => ({ x: left - width, y: top - height, width, height }),
  270: ({ left, top, width, height }) => ({ x: left, y: top - width, width: height, height: width }),
}

const inMm = <Measures extends Record<string, number>>(measures: Measures) =>
  Object.fromEntries(Object.entries(measures).map(([name, value]) => [name, pxToMm(value)])) as Measures

/**
 * The second argument replaces only the position; angle and size still come from `object`. An
 * angle without an entry in `corners` gives 0, 0.
 */
const cornerOf = (object: LabelObject, { left, top }: LabelObject = object) =>
  inMm(corners[object.angle]?.({ ...object, left, top }) ?? { x: 0, y: 0 })

const boxOf = (object: LabelObject) =>
  ({ ...cornerOf(object), ...inMm({ width: object.width * object.scaleX, height: object.height * object.scaleY }) })

const alignments: Partial<Record<string, number>> = { left: 0, center: 1, right: 2 }
/**
 * Keys are weight and style joined by a space, so a bold, italic text looks up 'bold italic' and
 * gets 3.
 */
const fontStyles: Partial<Record<string, number>> = { 'normal normal': 0, 'bold normal': 1, 'normal italic': 2, 'bold italic': 3 }

const code = (object: LabelObject) => ({ text: object.custom_content, ...boxOf(object) })
const outline = (object: LabelObject) => ({ ...boxOf(object), lineWidth: pxToMm(object.strokeWidth) })

const kinds: Partial<Record<string, (object: LabelObject) => PrintStep[]>> = {
  textbox: object => [
    ['setItemHorizontalAlignment', { alignment: alignments[object.textAlign] }],
    ['drawText', {
      text: object.text,
      fontHeight: pxToMm(object.fontSize),
      fontStyle: fontStyles[`${object.fontWeight} ${object.fontStyle}`],
      ...inMm(textBoxes[object.angle]?.(object) ?? { x: 0, y: 0, width: 0, height: 0 }),
    }],
  ],
  barcode: object => [['draw1DBarcode', code(object)]],
  qrcode: object => [['draw2DQRCode', code(object)]],
  rect: object => [['drawRectangle', outline(object)]],
  circle: object => [['drawCircle', outline(object)]],
  line: (object) => {
    const { x: x1, y: y1 } = cornerOf(object)
    // The far end takes the scale into account: left 10, width 50 and scaleX 2 put it at 110.
    const end = { ...object, left: object.left + object.width * object.scaleX, top: object.top + object.height * object.scaleY }
    const { x: x2, y: y2 } = cornerOf(object, end)
    return [['drawLine', { x1, y1, x2, y2, lineWidth: pxToMm(object.strokeWidth) }]]
  },
}

/** What the printer is told between the start of a job and its end. A kind that it doesn't know prints nothing. */
export const labelSteps = ({ templateData: { objects } }: Pick<LabelDrawing, 'templateData'>): PrintStep[] =>
  objects.flatMap(object => [['setItemOrientation', { orientation: object.angle }], ...kinds[object.custom_type]?.(object) ?? []])
