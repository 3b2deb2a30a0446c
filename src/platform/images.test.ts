/*
 * Checks `compressPhoto` from address to address: a two-coloured JPEG goes in, and the size and
 * corner colours of what comes out show whether it was scaled and turned rightly. The same photos
 * run once with a worker and once without.
 */
import { expect, test, vi } from 'vitest'
import { compressPhoto } from './images'
import { turnedByCamera } from './photo-orientation'

/** Red on its left half, blue on its right. */
async function photo(width: number, height: number) {
  const canvas = new OffscreenCanvas(width, height)
  const context = canvas.getContext('2d')!
  for (const [place, colour] of ['red', 'blue'].entries()) {
    context.fillStyle = colour
    context.fillRect(place * width / 2, 0, width / 2, height)
  }
  return canvas.convertToBlob({ type: 'image/jpeg' })
}

/** Its size, and what colour its corners are, from the top left on. */
async function look(address: string) {
  const image = Object.assign(new Image(), { src: address })
  await image.decode()
  const { naturalWidth: width, naturalHeight: height } = image
  const context = new OffscreenCanvas(width, height).getContext('2d')!
  context.drawImage(image, 0, 0)
  // Nine pixels inside the edges, and only comparing red with blue, since JPEG doesn't keep exact
  // colours.
  const colours = [[9, 9], [width - 9, 9], [width - 9, height - 9], [9, height - 9]].map(([x, y]) => {
    const [red, , blue] = context.getImageData(x!, y!, 1, 1).data
    return red! > blue! ? 'red' : 'blue'
  })
  return [width, height, colours.join(' ')]
}

test.each([
  ['beside the screen', undefined, 0],
  ['in a web view without workers', null, 3],
])('photos are made small and upright %s', async (_, worker, drawnHere) => {
  // Constructing null throws, which `compressPhoto` takes as a missing worker, and it draws on the
  // page instead.
  if (worker === null)
    vi.stubGlobal('Worker', worker)
  // Only drawing on the page calls this `toBlob`, so its count tells which way the photos went.
  const here = vi.spyOn(HTMLCanvasElement.prototype, 'toBlob')

  const photos = [await photo(4000, 3000), turnedByCamera(await photo(4000, 3000)), await photo(800, 600)]
  const sent = await Promise.all(photos.map(content => compressPhoto(URL.createObjectURL(content))))
  // 4000 × 3000 shrinks by 0.4 to 1600 × 1200. The turned one comes out standing, with its red
  // half on top, and 800 × 600 isn't enlarged.
  expect(await Promise.all(sent.map(look))).toEqual([
    [1600, 1200, 'red blue blue red'],
    [1200, 1600, 'red red blue blue'],
    [800, 600, 'red blue blue red'],
  ])
  expect(here).toHaveBeenCalledTimes(drawnHere)

  vi.unstubAllGlobals()
  here.mockRestore()
})

test('what is no picture for the phone is sent as it is', async () => {
  // Fetching this address works but decoding fails, so the address itself comes back.
  expect(await compressPhoto('data:image/heic,no')).toBe('data:image/heic,no')
})
