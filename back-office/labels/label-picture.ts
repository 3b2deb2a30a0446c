import type { LabelDrawing } from '@/records/printing'
import bars from 'bwip-js/generic'
import { labelSteps } from '@/features/printing/label-steps'
import { lineHeight, linesOf } from './lines'

/** What the printer is given beside its millimetres. */
interface Given {
  x: number
  y: number
  width: number
  height: number
  lineWidth: number
  text: string
  fontHeight: number
  fontStyle: number
}

export const dots = (mm: number) => mm / 25.4 * 203

const escaped = (text: string) => text.replace(/[&<>"]/g, character => `&#${character.charCodeAt(0)};`)

/** Each takes the width and height of its box, and draws from its corner. */
const drawings: Partial<Record<string, (width: number, height: number, given: Given, alignment: number) => string>> = {
  drawText(width, _, { text, fontHeight, fontStyle = 0 }, alignment) {
    const size = dots(fontHeight)
    const x = [0, width / 2, width][alignment]
    const style = `font-size="${size}" font-weight="${fontStyle & 1 ? 700 : 400}" font-style="${fontStyle & 2 ? 'italic' : 'normal'}" text-anchor="${['start', 'middle', 'end'][alignment]}"`
    return linesOf(text, width / size)
      .map((line, at) => `<text x="${x}" y="${size * (0.88 + at * lineHeight)}" ${style}>${escaped(line)}</text>`)
      .join('')
  },
  /** A bar is as many whole dots wide as fit, so that scanners can read it. */
  draw1DBarcode(width, height, { text }) {
    if (!/^[\x20-\x7E]+$/.test(text))
      throw new Error('Not a text for a barcode')
    const [{ sbs }] = bars.raw('code128', text) as { sbs: number[] }[]
    const modules = sbs.reduce((total, bar) => total + bar, 0)
    const module = Math.max(1, Math.floor(width / modules))
    let x = Math.max(0, Math.round((width - module * modules) / 2))
    return sbs.map((bar, at) => {
      const left = x
      x += bar * module
      return at % 2 ? '' : `<rect x="${left}" width="${bar * module}" height="${height}"/>`
    }).join('')
  },
  draw2DQRCode(width, height, { text }) {
    const [{ pixs, pixx }] = bars.raw('qrcode', text) as { pixs: number[], pixx: number }[]
    const module = Math.max(1, Math.floor(Math.min(width, height) / pixx))
    const margin = Math.max(0, Math.round((Math.min(width, height) - module * pixx) / 2))
    return pixs.map((dark, at) =>
      dark ? `<rect x="${margin + at % pixx * module}" y="${margin + Math.floor(at / pixx) * module}" width="${module}" height="${module}"/>` : '').join('')
  },
  drawRectangle(width, height, { lineWidth }) {
    const line = dots(lineWidth)
    return `<rect x="${line / 2}" y="${line / 2}" width="${Math.max(0, width - line)}" height="${Math.max(0, height - line)}" fill="none" stroke="#000" stroke-width="${line}"/>`
  },
  drawCircle(width, height, { lineWidth }) {
    const line = dots(lineWidth)
    return `<ellipse cx="${width / 2}" cy="${height / 2}" rx="${Math.max(0, width - line) / 2}" ry="${Math.max(0, height - line) / 2}" fill="none" stroke="#000" stroke-width="${line}"/>`
  },
  drawLine: (width, height, { lineWidth }) => `<path d="M0 0 ${width} ${height}" stroke="#000" stroke-width="${dots(lineWidth)}"/>`,
}

/** Takes the printer's calls for one label. Rejects what it can't draw, as the printer would. */
export class LabelPicture {
  readonly width: number
  readonly height: number
  #orientation = 0
  #alignment = 0
  #items = ''

  /** In millimetres. */
  constructor(width: number, height: number) {
    this.width = Math.round(dots(width))
    this.height = Math.round(dots(height))
  }

  take(operation: string, given: any) {
    if (operation === 'setItemOrientation')
      this.#orientation = given.orientation ?? 0
    else if (operation === 'setItemHorizontalAlignment')
      this.#alignment = given.alignment ?? 0
    else if (drawings[operation])
      this.#items += this.#draw(operation, operation === 'drawLine' ? { ...given, x: given.x1, y: given.y1, width: given.x2 - given.x1, height: given.y2 - given.y1 } : given)
    else
      throw new Error(`Unknown operation: ${operation}`)
  }

  /** Everything is turned about the middle of its box; a text's box is that of the turned text. */
  #draw(operation: string, given: Given) {
    const [x, y, width, height] = [given.x, given.y, given.width, given.height].map(dots)
    const lies = operation === 'drawText' && this.#orientation % 180 !== 0
    const [inner, outer] = lies ? [height, width] : [width, height]
    const corner = `translate(${Math.round(x + (width - inner) / 2)} ${Math.round(y + (height - outer) / 2)})`
    return `<g transform="${corner} rotate(${this.#orientation} ${inner / 2} ${outer / 2})">${drawings[operation]!(inner, outer, given, this.#alignment)}</g>`
  }

  /** A dot of the printer is a pixel. */
  get svg() {
    return `<svg xmlns="http://www.w3.org/2000/svg" width="${this.width}" height="${this.height}" font-family="sans-serif" shape-rendering="crispEdges"><rect width="100%" height="100%" fill="#fff"/>${this.#items}</svg>`
  }
}

/** How a drawing will look in print; what can't be printed is left out. */
export function pictureOf({ width, height, ...drawing }: Pick<LabelDrawing, 'width' | 'height' | 'templateData'>): string {
  const picture = new LabelPicture(width, height)
  for (const [operation, given] of labelSteps(drawing)) {
    try {
      picture.take(operation, given)
    }
    catch (error) {
      console.warn('Left out:', operation, error)
    }
  }
  return picture.svg
}
