import { svgAddress } from '@/utils/common/addresses'

export async function loadPicture(address: string): Promise<HTMLImageElement> {
  const picture = new Image()
  picture.src = address
  await picture.decode()
  return picture
}

/** Drawn as vectors, so that it stays sharp at every size. */
export async function qrCode(text: string): Promise<HTMLImageElement> {
  const { renderSVG } = await import('uqr')
  return loadPicture(svgAddress(renderSVG(text, { border: 1 })))
}

/** Resolves with the address of a PNG. */
export async function drawPicture(width: number, height: number, draw: (canvas: CanvasRenderingContext2D) => unknown): Promise<string> {
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  await draw(canvas.getContext('2d')!)
  return canvas.toDataURL('image/png')
}
