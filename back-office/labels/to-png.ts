import { svgAddress } from '@/utils/common/addresses'
import { drawPicture, loadPicture } from '@/utils/common/drawing'

/** A pixel for each unit of the drawing. */
export async function toPng(svg: string): Promise<string> {
  const picture = await loadPicture(svgAddress(svg))
  return drawPicture(picture.width, picture.height, canvas => canvas.drawImage(picture, 0, 0))
}
