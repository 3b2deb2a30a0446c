/*
 * Draws a poster from top to bottom, each part placed from where the shop's name ended, so a long
 * name pushes the rest down.
 */
import { drawPicture, writeLines } from '@/utils/common/drawing'

export const shopInvitation = '扫一扫，访问我的线上小店吧~'

/** What leads to a shop, to hang up or to send. */
export const drawShopPoster = ({ name, colour, code }: { name: string, colour: string, code: HTMLImageElement }) => drawPicture(700, 'drawn', (canvas) => {
  canvas.textAlign = 'center'
  canvas.textBaseline = 'top'
  canvas.font = 'bold 30px sans-serif'
  canvas.fillStyle = colour
  const underName = writeLines(canvas, name, { x: 350, y: 48, width: 604, lineHeight: 42 })
  canvas.drawImage(code, 150, underName + 36, 400, 400)
  canvas.font = '28px sans-serif'
  canvas.fillStyle = '#9E9E9E'
  // The code ends at underName + 436, so 484 leaves a gap of 48 under it.
  return writeLines(canvas, shopInvitation, { x: 350, y: underName + 484, width: 604, lineHeight: 40 }) + 48
}, { jpeg: true })
