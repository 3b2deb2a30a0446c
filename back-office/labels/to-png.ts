import { drawPicture, loadPicture } from '@/features/poster/picture'
import { svgAddress } from '@/utils/common/addresses'

/** A pixel for each unit of the drawing. */
export async function toPng(svg: string): Promise<string> {
  const picture = await loadPicture(svgAddress(svg))
  return drawPicture(picture.width, picture.height, canvas => canvas.drawImage(picture, 0, 0))
}
