/** Where the coefficients of a block stand, in the order in which they come. */
const places = [
  [0, 1, 8, 16, 9, 2, 3, 10, 17, 24, 32, 25, 18, 11, 4, 5, 12, 19, 26, 33, 40, 48, 41, 34, 27, 20, 13, 6, 7, 14, 21, 28],
  [35, 42, 49, 56, 57, 50, 43, 36, 29, 22, 15, 23, 30, 37, 44, 51, 58, 59, 52, 45, 38, 31, 39, 46, 53, 60, 61, 54, 47, 55, 62, 63],
].flat()

/** `waves[u * 8 + x]`: what the wave u adds at x. */
const waves = Float32Array.from({ length: 64 }, (_, at) => Math.cos((2 * (at % 8) + 1) * (at >> 3) * Math.PI / 16) / (at < 8 ? Math.sqrt(8) : 2))

/** The 8 by 8 pixels that the coefficients stand for. */
function pixelsOf(waved: Float32Array) {
  const along = (from: Float32Array, step: number, across: number) => {
    const to = new Float32Array(64)
    for (let u = 0; u < 8; u++) {
      for (let line = 0; line < 8; line++) {
        const share = from[u * step + line * across]
        if (!share)
          continue
        for (let x = 0; x < 8; x++)
          to[x * step + line * across] += share * waves[u * 8 + x]
      }
    }
    return to
  }
  return along(along(waved, 8, 1), 1, 8)
}

interface Component {
  across: number
  down: number
  scale: number
  before: number
}

/** The brightness of a photo's pixels. Reads baseline JPEG, which is what browsers write. */
export function brightnessOf(file: Uint8Array) {
  const scales: number[][] = []
  const codes: Map<number, number>[] = []
  let components: Component[] = []
  let width = 0
  let height = 0
  let at = 2

  const define = (kind: number, part: Uint8Array) => {
    if (kind === 0xC0) {
      [height, width] = [part[1] * 256 + part[2], part[3] * 256 + part[4]]
      components = Array.from({ length: part[5] }, (_, n) => ({ across: part[7 + n * 3] >> 4, down: part[7 + n * 3] & 15, scale: part[8 + n * 3], before: 0 }))
    }
    if (kind === 0xDB) {
      for (let from = 0; from < part.length; from += 65)
        scales[part[from]] = [...part.subarray(from + 1, from + 65)]
    }
    if (kind === 0xC4) {
      for (let from = 0; from < part.length;) {
        const table = codes[part[from]] = new Map<number, number>()
        let symbol = from + 17
        // A code with a one before it tells its length, too.
        for (let length = 1, code = 2; length <= 16; length++, code *= 2) {
          for (let count = part[from + length]; count > 0; count--)
            table.set(code++, part[symbol++])
        }
        from = symbol
      }
    }
  }

  let kind = 0
  while (kind !== 0xDA) {
    kind = file[at + 1]
    const length = file[at + 2] * 256 + file[at + 3]
    if (file[at] !== 0xFF || kind === 0xC2 || !length)
      throw new Error('Not a baseline JPEG')
    define(kind, file.subarray(at + 4, at + 2 + length))
    at += 2 + length
  }

  let byte = 0
  let left = 0
  const bit = () => {
    if (!left) {
      byte = file[at++]
      left = 8
      // A zero is put behind each 255.
      if (byte === 0xFF)
        at++
    }
    return byte >> --left & 1
  }
  const symbol = (table: Map<number, number>) => {
    for (let code = 2 + bit(); code < 1 << 17; code = code * 2 + bit()) {
      const found = table.get(code)
      if (found !== undefined)
        return found
    }
    throw new Error('Damaged')
  }
  const value = (length: number) => {
    let bits = 0
    for (let count = length; count > 0; count--)
      bits = bits * 2 + bit()
    return length && bits < 1 << length - 1 ? bits - (1 << length) + 1 : bits
  }
  const block = (component: Component, colour: number) => {
    const waved = new Float32Array(64)
    const scale = scales[component.scale]
    component.before += value(symbol(codes[colour]))
    waved[0] = component.before * scale[0]
    for (let next = 1; next < 64; next++) {
      const code = symbol(codes[16 + colour])
      if (!code)
        break
      next += code >> 4
      waved[places[next]] = value(code & 15) * scale[next]
    }
    return waved
  }

  const grey = new Uint8ClampedArray(width * height)
  const [{ across, down }] = components
  for (let top = 0; top < height; top += down * 8) {
    for (let start = 0; start < width; start += across * 8) {
      components.forEach((component, colour) => {
        for (let part = 0; part < component.across * component.down; part++) {
          const waved = block(component, Math.min(colour, 1))
          if (colour)
            continue
          const x = start + part % across * 8
          const y = top + Math.floor(part / across) * 8
          pixelsOf(waved).forEach((light, pixel) => {
            const column = x + pixel % 8
            const row = y + (pixel >> 3)
            if (column < width && row < height)
              grey[row * width + column] = light + 128
          })
        }
      })
    }
  }
  return { grey, width, height }
}
