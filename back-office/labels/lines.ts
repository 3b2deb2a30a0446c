/** Of the font's size. */
export const lineHeight = 1.16

/** Kanji and the like are as wide as they are high, the rest is about half as wide. */
const widthOf = (character: string) => character.charCodeAt(0) > 0x2E7F ? 1 : 0.58

/** `room` is how many characters of full width fit beside each other. */
export function linesOf(text: string, room: number): string[] {
  return text.split('\n').flatMap((paragraph) => {
    const lines = ['']
    let used = 0
    for (const character of paragraph) {
      const width = widthOf(character)
      if (used > 0 && used + width > room + 0.01) {
        lines.push('')
        used = 0
      }
      lines[lines.length - 1] += character
      used += width
    }
    return lines
  })
}

/** The largest size, up to the given one, at which a text stays in its box. */
export function fittingSize(text: string, { width, height, fontSize }: { width: number, height: number, fontSize: number }): number {
  const fits = (size: number) => linesOf(text, width / size).length * size * lineHeight <= height + 1
  while (fontSize > 12 && !fits(fontSize))
    fontSize--
  return fontSize
}
