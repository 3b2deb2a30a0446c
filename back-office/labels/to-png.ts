import { pictureAddress } from './label-picture'

/** A pixel for each unit of the drawing. */
export async function toPng(svg: string): Promise<string> {
  const image = new Image()
  image.src = pictureAddress(svg)
  await image.decode()
  const canvas = document.createElement('canvas')
  canvas.width = image.width
  canvas.height = image.height
  canvas.getContext('2d')!.drawImage(image, 0, 0)
  return canvas.toDataURL()
}
