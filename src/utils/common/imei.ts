/** Chinese keyboards also write digits as wide as their characters. */
const plain = (text: string) => text.normalize('NFKC').toUpperCase()

/** An IMEI or serial number as it is stored. */
export const plainImei = (text: string) => plain(text).replace(/\s/g, '')

/** Phones show "35 678910 451234 5", and may put the digit of "IMEI2" right before it. */
const imeiPattern = /(?:IMEI[12]|^|\D)(\d{2}-?\d{6}-?\d{6}-?\d)(?!\d)/

/** With its blanks, a text may hold two IMEIs; without them, one in groups. */
const imeiIn = (text: string) =>
  [plain(text), plainImei(text)].map(form => imeiPattern.exec(form)?.[1].replaceAll('-', '')).find(Boolean)

/** A word of letters and digits. Those of model numbers are short, or have a dash or a slash. */
const serialIn = (text: string) =>
  plain(text).match(/[\w./-]+/g)?.find(word => /^(?=.*\d)(?=.*[A-Z])[A-Z\d]{8,20}$/.test(word))

/** What identifies a machine among recognised texts: the first IMEI, or else the first serial number. */
export function findImei(texts: readonly string[]): string | undefined {
  return texts.map(imeiIn).find(Boolean) ?? texts.map(serialIn).find(Boolean)
}

/** The number of a machine on a code, which may hold others, too. */
export const numberOnCode = (code: string) => findImei([code]) ?? plainImei(code)
