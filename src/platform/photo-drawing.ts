/** Of the longer side, in pixels. A phone's camera gives three times as many, which tell no more and take long to send. */
export const usual = 1600

/** Of the JPEG: scratches must still be seen. */
export const quality = 0.6

/** Draws a photo on a new canvas, smaller where it has more pixels than are sent. */
export function drawSmall<Canvas extends OffscreenCanvas | HTMLCanvasElement>(
  photo: CanvasImageSource,
  width: number,
  height: number,
  longest: number,
  newCanvas: (width: number, height: number) => Canvas,
): Canvas {
  const scale = Math.min(1, longest / Math.max(width, height))
  const canvas = newCanvas(Math.round(width * scale), Math.round(height * scale))
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D
  // JPEG knows no transparency.
  context.fillStyle = '#FFFFFF'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.imageSmoothingQuality = 'high'
  context.drawImage(photo, 0, 0, canvas.width, canvas.height)
  return canvas
}
