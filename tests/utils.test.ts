/*
 * Checks the helpers for amounts, identifiers, addresses and the like, mostly by tables of inputs
 * and expected results. The later tests also cover copying and dialling, which show their outcome
 * in shared state: feedback.toast for messages and standIn.departures for what leaves the app.
 * That state is reset after each test, so a test may rely on starting without a toast or a
 * departure.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { feedback, resetFeedback } from '@/framework/feedback'
import { resetStandIn, standIn } from '@/platform/stand-in'
import { toQueryString, toThumbnailUrl } from '@/utils/common/addresses'
import { fenToYuan, formatAmount, normalizeNumberInput, trimAmountInput, trimSignedAmountInput, unilConverter, yuanToFen } from '@/utils/common/amounts'
import { callPhone } from '@/utils/common/callPhone'
import { copyString } from '@/utils/common/copyString'
import { dataScopeFields } from '@/utils/common/data-scope'
import { sameId } from '@/utils/common/ids'
import { findImei, plainImei } from '@/utils/common/imei'
import { initialOf } from '@/utils/common/initials'
import { machinePropertyLabel } from '@/utils/common/machine-properties'
import { MachineStatusFilter, statusFiltersOf } from '@/utils/common/machine-status'
import { formatDistance, pxToMm } from '@/utils/common/measures'
import * as patterns from '@/utils/common/patterns'

const patternCases: [name: keyof typeof patterns, passing: string, failing: string][] = [
  ['amountPattern', '0.5 0.05 10 10.55 100', '0 0.0 0.00 01 1. .5 1.234 1,5 -1'],
  ['amountOrZeroPattern', '0 0.00 0.5 20', '00 01 1.234'],
  ['percentPattern', '0 7 10 100', '101 01 007 100.0'],
  ['wholeAmountPattern', '0 999999 1000000', '1000001 10.5 01'],
  ['positiveIntegerPattern', '1 1000001', '0 01 1.5'],
  ['chineseOnlyPattern', '小店', '小店1 A店'],
  ['mobilePattern', '13800138000 19912345678', '12800138000 1380013800 138001380001'],
  ['urlPattern', '详见https://zelvo.example', 'https:// zelvo.example'],
]

test.each(patternCases)('%s', (name, passing, failing) => {
  // Collecting the misfits and expecting none makes a failure show which texts were judged
  // wrongly.
  expect(passing.split(' ').filter(text => !patterns[name].test(text))).toEqual([])
  expect(failing.split(' ').filter(text => patterns[name].test(text))).toEqual([])
})

// Each row is a function, whose name titles the test, followed by pairs of input and result.
// Amounts given as text must not pass through floating point: 12345678901234567.89 has more digits
// than a number holds. Even 1.15 * 100 gives 114.99999999999999, yet must become '115'.
// formatAmount rounds, while the trim functions cut: 12.345 becomes '12.34'. They also keep a
// trailing dot, as the user may still be typing. findImei takes the first of two IMEIs, prefers an
// IMEI to a serial number, and passes over shorter numbers such as a phone's.
test.each([
  [formatAmount, ['1234.5', '1,234.50'], [-1234567.005, '-1,234,567.01'], [0.1 + 0.2 - 0.3, '0.00'], ['12345678901234567.89', '12,345,678,901,234,567.89'], ['***', '***'], ['', ''], [null, '']],
  [unilConverter, [56789.5, '56,789.5'], ['2500', '2,500.00'], [9876543.21, '9,876,543.21'], ['0.00', '0'], [null, '0']],
  [initialOf, ['张伟', 'Z'], ['zoe', 'Z'], ['A1数码', 'A'], ['8号仓', '8'], ['鄂州', 'E'], ['吖', 'A'], ['座机', 'Z'], ['', '']],
  [fenToYuan, [1999, '19.99'], ['5', '0.05'], [-123456, '-1234.56'], [0, '0.00'], [undefined, '']],
  [yuanToFen, ['1.15', '115'], [1.15, '115'], ['0.1', '10'], ['19.99', '1999'], ['12.', '1200'], ['', '0'], ['.', '0']],
  [trimAmountInput, ['a1b2', '12'], ['1..5', '1.5'], ['.5', '5'], ['007', '7'], ['00.5', '0.5'], ['1.2.3', '1.23'], ['12.345', '12.34'], ['12.', '12.']],
  [trimSignedAmountInput, ['--5', '-5'], ['-12.345', '-12.34'], ['5-', '5'], ['-', '-'], ['-15。5', '-15.5']],
  [normalizeNumberInput, ['.5', '0.5'], ['012', '12'], ['¥1.2.3', '1.23'], ['3.', '3.']],
  [formatDistance, [999, '999m'], [1000, '1.0km'], [1560, '1.6km'], [undefined, '0m']],
  [plainImei, ['３５６７ 8910\t4512345', '356789104512345'], ['f2lxk0abc123', 'F2LXK0ABC123']],
  [
    findImei,
    [['设备信息', 'IMEI2 35 678910 451234 5'], '356789104512345'],
    [['IMEI2356789104512345 / 01'], '356789104512345'],
    [['356789104512345 356789104512352'], '356789104512345'],
    [['序列号：F2LXK0ABC123', '356789104512345'], '356789104512345'],
    [['型号 MLT93CH/A', '6901443000123', '序列号：F2LXK0ABC123'], 'F2LXK0ABC123'],
    [['设备信息', '13800138000'], undefined],
  ],
  [machinePropertyLabel, ['systemVersion', '系统版本'], ['unknown', '-'], [null, '-']],
] as [(value: any) => unknown, ...[given: unknown, expected: unknown][]][])('$0.name', (convert, ...cases) => {
  // Pairing each result with its input again lets one comparison cover the row and shows the input
  // of any case that differs.
  expect(cases.map(([given]) => [given, convert(given)])).toEqual(cases)
})

// 406 dots over 50.8 mm makes 203 to the inch. Taking 8 dots to the millimetre would give 50.75,
// which toBeCloseTo refuses.
test('label dots become millimetres', () => expect(pxToMm(406)).toBeCloseTo(50.8))

test('ids are compared as text, and no id is the same as none', () => {
  expect(sameId(7, '7')).toBe(true)
  // 0 is a real id although it is falsy, whereas an empty text counts as none, like null and
  // undefined.
  expect(sameId(0, '0')).toBe(true)
  expect(sameId(undefined, undefined)).toBe(false)
  expect(sameId('', null)).toBe(false)
})

test('a data scope narrows company queries to the user', () => {
  expect(dataScopeFields({ dataScope: '6', userId: 3 })).toEqual({ purchaseBy: 3 })
  // A scope that doesn't narrow gives an empty object, not undefined.
  expect(dataScopeFields({ dataScope: '1', userId: 3 })).toEqual({})
})

test('each kind of company has the states that it works with', () => {
  const names = (tenantType: any) => statusFiltersOf(tenantType).map(({ statusName }) => statusName)
  for (const simple of [1, 7, 8])
    expect(names(simple)).toEqual(['全部', '待分货', '待销售上架', '销售上架中'])
  // Type 4 gets the full list. An unknown type gets nothing, so a company not yet loaded is
  // offered no filters.
  expect(names(4)).toHaveLength(MachineStatusFilter.length)
  expect(names(undefined)).toEqual([])
})

test('a query reads back as it was written', () => {
  const record = { name: '黑色 & 白=灰', url: 'https://zelvo.example/?a=1#b', sold: false, count: 0 }
  // The values contain &, = and #, which would break the query apart if they weren't escaped. A
  // null field is left out, not written as text.
  const query = toQueryString({ ...record, missing: null })
  // Everything reads back as text, and false and 0 must be written although they are falsy.
  expect(Object.fromEntries(new URLSearchParams(query))).toEqual({ ...record, sold: 'false', count: '0' })
})

test('only pictures on the thumbnail host have a small form', () => {
  const picture = `https://${import.meta.env.VITE_THUMBNAIL_HOST}/a.jpg`
  expect(toThumbnailUrl(picture)).toBe(`${picture}?x-image-process=style/thumbnail`)
  expect(toThumbnailUrl('https://elsewhere.example/a.jpg')).toBe('https://elsewhere.example/a.jpg')
  // An empty address comes back as it is and must not throw for want of a host.
  expect(toThumbnailUrl('')).toBe('')
})

// Applies to every test in the file, wherever it stands. Without it, a toast or a stubbed
// clipboard would carry over into the next test.
afterEach(() => {
  vi.restoreAllMocks()
  resetFeedback()
  resetStandIn()
})

test('copying tells only of what was copied', async () => {
  // Stubbed so that the test decides whether writing succeeds, whatever the browser permits.
  const clipboard = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue()
  const log = vi.spyOn(console, 'error').mockReturnValue()

  await copyString('')
  // Nothing to copy means no toast and no call to the clipboard, just a line in the log.
  expect([feedback.toast, clipboard.mock.calls, log.mock.lastCall]).toEqual([undefined, [], ['缺少复制所需的字符']])

  await copyString('356')
  expect([feedback.toast?.message, clipboard.mock.lastCall]).toEqual(['复制成功：356', ['356']])
  // With true as the second argument the toast leaves out the copied text.
  await copyString('356', true)
  expect(feedback.toast?.message).toBe('复制成功')

  // copyString has to turn the refusal into a toast: if it passed the rejection on, the await
  // below would fail the test.
  clipboard.mockRejectedValue(new Error('refused'))
  await copyString('356')
  expect(feedback.toast?.message).toBe('复制失败')
})

test('a masked number is not dialled', () => {
  callPhone('138****8000')
  // The asterisks stop the call before it leaves the app, and the user is told why.
  expect([feedback.toast?.message, standIn.departures]).toEqual(['暂无权限', []])
  callPhone('13800138000')
  expect(standIn.departures).toMatchObject([{ kind: 'call', text: '13800138000' }])
})
