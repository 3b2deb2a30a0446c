import bars from 'bwip-js/generic'

/** What lies before the camera of the browser that runs the tests. */
export const codeBeforeCamera = '356789104522702'

/** A film of one picture, for Chromium to play as its camera: the code on a white label. */
export function cameraFilm() {
  const [width, height] = [1280, 720]
  // Widths of bars and gaps in turn, as a label in the middle third would have them.
  const { sbs } = bars.raw({ bcid: 'code128', text: codeBeforeCamera })[0] as { sbs: number[] }
  const line = sbs.flatMap((count, at) => Array.from<number>({ length: count * 4 }).fill(at % 2 ? 235 : 16))
  const film = new Uint8Array(width * height * 1.5).fill(235, 0, width * height).fill(128, width * height)
  for (let row = 280; row < 400; row++)
    film.set(line, row * width + (width - line.length) / 2)
  return [`YUV4MPEG2 W${width} H${height} F10:1 Ip A1:1 C420jpeg\nFRAME\n`, film] as const
}
