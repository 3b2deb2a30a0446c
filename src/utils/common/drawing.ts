import { logo as ownLogo } from '@/pictures'
import { svgAddress } from './addresses'

/**
 * A picture from another host locks the canvas on which it is drawn. With `toDraw` the host is asked to hand it over,
 * and the call rejects where it doesn't.
 */
export async function loadPicture(address: string, { toDraw }: { toDraw?: boolean } = {}): Promise<HTMLImageElement> {
  const picture = new Image()
  if (toDraw)
    picture.crossOrigin = 'anonymous'
  picture.src = address
  await picture.decode()
  return picture
}

/** The picture as an address of its own, for which nobody needs to be asked any more. */
const embedded = async (address: string, size: number) => {
  const picture = await loadPicture(address, { toDraw: true })
  return drawPicture(size, size, canvas => canvas.drawImage(picture, 0, 0, size, size))
}

/**
 * Drawn as vectors, so that it stays sharp at every size. With `logo`, that picture stands in its middle,
 * or the app's own where the address is empty or can't be had.
 */
export async function qrCode(text: string, logo?: string): Promise<HTMLImageElement> {
  const { renderSVG } = await import('uqr')
  if (logo === undefined)
    return loadPicture(svgAddress(renderSVG(text, { border: 1 })))

  const picture = await embedded(logo || ownLogo, 160).catch(() => embedded(ownLogo, 160))
  // What the logo covers is found again from the rest.
  const code = renderSVG(text, { border: 1, ecc: 'Q' })
  const middle = '<rect x="44%" y="44%" width="12%" height="12%" fill="#fff"/>'
    + `<image x="45%" y="45%" width="10%" height="10%" href="${picture}"/></svg>`
  return loadPicture(svgAddress(code.replace('</svg>', middle)))
}

interface PictureOptions {
  /** Photos and posters are far smaller as JPEG; what isn't painted is white there. */
  jpeg?: boolean
}

/**
 * Resolves with the picture's address. Where texts decide how high it is, `height` is "drawn",
 * and `draw` answers where it ends; it draws twice then.
 */
export async function drawPicture(
  width: number,
  height: number | 'drawn',
  draw: (canvas: CanvasRenderingContext2D) => unknown,
  { jpeg }: PictureOptions = {},
): Promise<string> {
  const canvas = Object.assign(document.createElement('canvas'), { width, height: height === 'drawn' ? 1 : height })
  const context = canvas.getContext('2d')!
  if (height === 'drawn')
    canvas.height = Math.ceil(await draw(context) as number)
  if (jpeg) {
    context.fillStyle = '#FFFFFF'
    context.fillRect(0, 0, canvas.width, canvas.height)
  }
  await draw(context)
  return canvas.toDataURL(jpeg ? 'image/jpeg' : 'image/png', 1)
}

/** Writes a text in lines that fit into `width`, in the canvas's font and colour. Answers where the next line would be. */
export function writeLines(canvas: CanvasRenderingContext2D, text: string, { x, y, width, lineHeight }: { x: number, y: number, width: number, lineHeight: number }): number {
  for (const paragraph of text.split('\n')) {
    let line = ''
    // Whole words and numbers stay together, unless one alone is too long.
    for (const { segment } of new Intl.Segmenter('zh', { granularity: 'word' }).segment(paragraph)) {
      for (const part of canvas.measureText(segment).width > width ? segment : [segment]) {
        if (line && canvas.measureText(line + part).width > width) {
          canvas.fillText(line, x, y)
          y += lineHeight
          line = ''
        }
        line += part
      }
    }
    canvas.fillText(line, x, y)
    y += lineHeight
  }
  return y
}
