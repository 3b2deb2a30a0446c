import type { LookupResult } from '@/records/lookups'
import { logo } from '@/pictures'
import { drawPicture, loadPicture, writeLines } from '@/utils/common/drawing'
import { lookupName } from './requests'

/** Whoever shares the result, and the code that leads to their shop. */
export interface Sharer {
  name: string
  code: HTMLImageElement
}

const width = 722
/** Phones show it larger than it is laid out. */
const scale = 2

/** A result for a customer. */
export async function drawResultPoster({ brand, apiType, guarantee }: LookupResult, sharer?: Sharer): Promise<string> {
  const icon = await loadPicture(logo)
  return drawPicture(width * scale, 'drawn', (canvas) => {
    canvas.scale(scale, scale)
    canvas.textBaseline = 'top'
    const box = (colour: string | CanvasGradient, ...place: [x: number, y: number, width: number, height: number]) => {
      canvas.fillStyle = colour
      canvas.beginPath()
      canvas.roundRect(...place, 10)
      canvas.fill()
    }
    canvas.fillStyle = '#F4F6FA'
    canvas.fillRect(0, 0, width, canvas.canvas.height)

    const band = canvas.createLinearGradient(0, 0, width, 0)
    band.addColorStop(0, '#FFEE9E')
    band.addColorStop(1, '#FFC950')
    box(band, 0, 0, width, 134)
    canvas.fillStyle = '#272636'
    canvas.textAlign = 'center'
    canvas.font = 'bold 34px sans-serif'
    canvas.fillText(`${brand ?? ''}${lookupName(apiType)}查询`, width / 2, 42)

    canvas.textAlign = 'left'
    canvas.font = '26px sans-serif'
    const write = () => {
      canvas.fillStyle = '#4B4B4B'
      return writeLines(canvas, guarantee ?? '', { x: 31, y: 144, width: 660, lineHeight: 42 })
    }
    // How high the card is, its text tells; then it lies on that.
    const end = write() + 30
    box('#FFFFFF', 11, 114, 700, end - 114)
    write()
    if (!sharer)
      return (end + 20) * scale

    const top = end + 20
    canvas.drawImage(sharer.code, 485, top, 206, 206)
    canvas.drawImage(icon, 61, top + 10, 40, 40)
    canvas.fillStyle = '#272636'
    canvas.font = '28px sans-serif'
    const underName = writeLines(canvas, `来自${sharer.name}的分享！`, { x: 61, y: top + 72, width: 400, lineHeight: 40 })
    canvas.font = '22px sans-serif'
    canvas.fillStyle = '#6A7282'
    canvas.fillText('长按识别小程序查看??', 61, underName + 14)
    return (Math.max(top + 206, underName + 40) + 20) * scale
  }, { jpeg: true })
}
