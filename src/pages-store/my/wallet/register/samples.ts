/*
 * Composes a sample picture for each photo of the application from small pieces of SVG text. The
 * contents of a card's front and reverse are drawn once, then placed either on a full-size card or
 * on one held by a person. All coordinates belong to the 320 by 228 canvas that `sample` puts
 * around them.
 */
import { svgAddress } from '@/utils/common/addresses'

/**
 * The card covers x 52 to 268 and y 46 to 182, so contents need to stay within that. They come
 * after the card to be painted on top.
 */
const card = (content: string) => `<rect x="52" y="46" width="216" height="136" rx="12" fill="#DCEBFA" stroke="#9DBBD9" stroke-width="3"/>${content}`
/**
 * Bars stand 24 apart, one for each width: `lines(74, 74, 90, 60, 100)` puts them at y 74, 98 and
 * 122.
 */
const lines = (x: number, y: number, ...widths: number[]) =>
  widths.map((width, at) => `<rect x="${x}" y="${y + at * 24}" width="${width}" height="10" rx="5" fill="#9DBBD9"/>`).join('')
const portrait = '<circle cx="224" cy="92" r="16" fill="#9DBBD9"/><path d="M198 142a26 26 0 0 1 52 0z" fill="#9DBBD9"/>'
const emblem = '<circle cx="92" cy="84" r="20" fill="#E88B8B"/>'
const holder = '<circle cx="160" cy="66" r="34" fill="#F2CFB0"/><path d="M74 228a86 84 0 0 1 172 0z" fill="#8FB3D6"/>'
/**
 * Shrinks the card together with its contents, so these keep their full-size coordinates. The left
 * edge lands at 66 + 52 × .58, about 96. The person comes first, to be behind the card.
 */
const held = (content: string) => `${holder}<g transform="translate(66 94) scale(.58)">${card(content)}</g>`

const sample = (content: string) =>
  svgAddress(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 228"><rect width="320" height="228" fill="#F3F6FA"/>${content}</svg>`)

const front = `${lines(74, 74, 90, 60, 100)}${lines(74, 152, 150)}${portrait}`
const reverse = `${emblem}${lines(126, 72, 120, 90)}${lines(74, 142, 160)}`

/** What each photo has to look like. */
export const samples = {
  companyLicenseImage: sample(`<rect x="46" y="28" width="228" height="172" rx="6" fill="#FFF9EA" stroke="#D9B96A" stroke-width="4"/><circle cx="160" cy="56" r="12" fill="#E88B8B"/><rect x="110" y="76" width="100" height="14" rx="7" fill="#B98F36"/><g transform="translate(0 34)">${lines(70, 74, 120, 150, 90)}</g><circle cx="232" cy="164" r="20" fill="none" stroke="#E88B8B" stroke-width="4"/>`),
  frontIdPhoto: sample(card(front)),
  reverseIdPhoto: sample(card(reverse)),
  handleIdPhoto: sample(held(front)),
  handleReverseIdPhoto: sample(held(reverse)),
}
