type Amount = number | string | null | undefined

/** Stands in place of an amount that the user may not see. A store's arrives so; a company's screens put theirs. */
export const amountMasks = { store: '***', company: '****' } as const

/** The user may not see the amount. */
export const isHidden = (amount: Amount) => (Object.values(amountMasks) as Amount[]).includes(amount)

/**
 * As a form begins with it; none is empty, and not a zero that it would refuse. Nor does a rule for whole amounts refuse
 * "2510.00", as some back offices write it. A hidden one stands in a disabled field.
 */
export const typedAmount = (amount: Amount) => Number(amount ?? 0) === 0 ? '' : String(amount).replace(/\.0+$/, '')

/** As a form sends it. What stands in place of a hidden amount never goes back: `unseen` does. */
export const sentAmount = <Typed extends Amount, Unseen = ''>(amount: Typed, unseen: Unseen = '' as Unseen) => isHidden(amount) ? unseen : amount

/** The same for a record that goes back whole. Its amounts are known by their names: a remark may well read "***". */
export const sentRecord = <Whole extends object>(record: Whole): Whole =>
  JSON.parse(JSON.stringify(record, (field, value) => /amount|cost|price|profit/i.test(field) ? sentAmount(value) : value))

const formatters = new Map<boolean, Intl.NumberFormat>()

/** Made when an amount is first shown: until then, the first one would hold up the start of the app. */
function formatterOf(useGrouping: boolean) {
  const formatter = formatters.get(useGrouping)
    ?? new Intl.NumberFormat('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 2, signDisplay: 'negative', useGrouping })
  formatters.set(useGrouping, formatter)
  return formatter
}

/** Moves the decimal point in the text itself: as a float, 1.15 × 100 is 114.99999999999999. */
function shift(amount: number | string, places: number) {
  const [digits, exponent = 0] = String(amount).trim().split('e')
  return `${digits}e${Number(exponent) + places}`
}

/** What is no number, such as the mask "***", stays as it is. */
function format(amount: Amount, places: number, useGrouping: boolean) {
  const text = String(amount ?? '')
  const decimal = shift(text, places)
  // A decimal text is formatted digit by digit, never as a float.
  return Number.isNaN(Number(decimal)) ? text : formatterOf(useGrouping).format(decimal as `${number}`)
}

/** Yuan as screens show them: "1,234.50". */
export const formatAmount = (yuan: Amount) => format(yuan, 0, true)

/** Yuan as a company's stock lists show them: "2,500.00", "56,789.5", and "0" for none. */
export function unilConverter(yuan: Amount) {
  const [whole, fraction = '00'] = String(yuan ?? '').split('.')
  return Number(yuan) ? `${whole.replace(/\B(?=(?:\d{3})+$)/g, ',')}.${fraction}` : '0'
}

/** Yuan as people type and copy them, "1234.50", or a number to compare with. */
export function fenToYuan(fen: Amount): string
export function fenToYuan(fen: Amount, mode: 'number'): number
export function fenToYuan(fen: Amount, mode?: 'number') {
  const yuan = format(fen, -2, false)
  return mode === 'number' ? Number(yuan) : yuan
}

/** Fen as screens show them, in yuan: "1,234.50". */
export const formatFen = (fen: Amount) => formatAmount(fenToYuan(fen))

/** Whole fen, as text for a request or as a number to compare with. An amount that is empty or can't be read is 0. */
export function yuanToFen(yuan: Amount): string
export function yuanToFen(yuan: Amount, mode: 'number'): number
export function yuanToFen(yuan: Amount, mode?: 'number') {
  const fen = Math.round(Number(shift(yuan ?? '', 2))) || 0
  return mode === 'number' ? fen : String(fen)
}

/** A fraction as people read it: "0.007" is "0.7%". */
export const toPercent = (fraction: Amount) => `${Number(shift(fraction ?? '', 2)) || 0}%`

/** A rate that is in percent already. One that the user may not see stays hidden. */
export const withPercent = (rate: Amount, sign = '%') => isHidden(rate) ? String(rate) : `${rate || 0}${sign}`

/** One point, two decimals, no needless zeros. A point at the end stays, so that the user can go on typing. */
function tidy(text: string) {
  return text
    .replace(/^0+(?=\d)/, '')
    .replace(/[^\d.]/g, '')
    .replace(/\.{2,}/g, '.')
    .replace(/^(\d+\.\d+)\.(?:.*\.)?/, '$1')
    .replace(/(\.\d{2}).*/, '$1')
}

/** A Chinese keyboard types "。" for a point: dropped, it would make 155 of 15.5. */
const withPoints = (text: string) => text.replaceAll('。', '.')

const withoutFirstPoint = (text: string) => withPoints(text).replace(/^\./, '')

/** Cleans an amount while it is typed. */
export const trimAmountInput = (text: string) => tidy(withoutFirstPoint(text))

/** Cleans an amount that may be negative while it is typed. */
export function trimSignedAmountInput(text: string) {
  const sign = text.startsWith('-') ? '-' : ''
  return sign + tidy(withoutFirstPoint(text).replaceAll('-', ''))
}

/** Cleans a count or an amount while it is typed. One that begins with a point gets the missing zero. */
export const normalizeNumberInput = (text: string) => tidy(withPoints(text).replace(/[^\d.]/g, '').replace(/^\./, '0.'))

/** What one of them comes to, to the nearest fen. */
export const average = (amount: Amount, count: number) => fenToYuan(yuanToFen(amount, 'number') / count, 'number')
