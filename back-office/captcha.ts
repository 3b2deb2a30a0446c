/** Five dots wide, seven high, a row a letter of base 32. */
const digits = ['EHJLPHE', '4C4444E', 'EH1248V', 'V2421HE', '26AIV22', 'VGU11HE', '68GUHHE', 'V124888', 'EHHEHHE', 'EHHF12C']
const [width, height, dot] = [200, 90, 8]

/** Colours of the palette: paper, ink and a grey for what disturbs. */
function draw(text: string) {
  const dots = new Uint8Array(width * height)
  const random = (below: number) => Math.floor(Math.random() * below)
  for (let speck = 0; speck < 900; speck++)
    dots[random(dots.length)] = 2
  Array.from(text).forEach((digit, place) => {
    const left = 6 + place * 48 + random(6)
    const top = 6 + random(24)
    Array.from(digits[Number(digit)]!).forEach((row, y) => {
      const bits = Number.parseInt(row, 32)
      for (let x = 0; x < 5 * dot; x++) {
        if (bits >> (4 - Math.floor(x / dot)) & 1) {
          for (let line = 0; line < dot; line++)
            dots[(top + y * dot + line) * width + left + x] = 1
        }
      }
    })
  })
  return dots
}

/** A GIF in Base64. Its dots aren't compressed: every code stands for one of them. */
export function captchaPicture(text: string): string {
  const [codeSize, clear, end] = [7, 128, 129]
  const palette = [255, 255, 255, 40, 60, 90, 170, 180, 195]
  const codes: number[] = []
  draw(text).forEach((colour, at) => {
    // Before the codes would grow longer, they start anew.
    if (at % 100 === 0)
      codes.push(clear)
    codes.push(colour)
  })
  codes.push(end)

  const bytes = [
    ...Array.from('GIF89a', letter => letter.charCodeAt(0)),
    ...[width, 0, height, 0, 0x91, 0, 0],
    ...palette,
    ...[0, 0, 0],
    ...[0x2C, 0, 0, 0, 0, width, 0, height, 0, 0, codeSize],
  ]
  for (let at = 0; at < codes.length; at += 255) {
    const block = codes.slice(at, at + 255)
    bytes.push(block.length, ...block)
  }
  bytes.push(0, 0x3B)
  return btoa(bytes.map(byte => String.fromCharCode(byte)).join(''))
}
