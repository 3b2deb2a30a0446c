/*
 * Mounts shared building blocks such as paged lists, records, selection and pickers in a small
 * screen, and checks them by what shows and what they ask for. show puts a setup function on the
 * login route; showList builds on it with a paged list over a stock of rows. There a request gets
 * no reply until the test calls its function from waiting, so the order of those calls decides
 * which reply comes first. Other tests give the list a load function or a back office answer that
 * replies by itself.
 */
import type { PagedList } from '@/composables/usePagedList'
import type { PageQuery } from '@/records/reply'
import dayjs from 'dayjs'
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { defineComponent, h, nextTick, ref, shallowRef } from 'vue'
import CardButton from '@/components/CardButton.vue'
import DateTimePicker from '@/components/DateTimePicker.vue'
import DelayedConfirm from '@/components/DelayedConfirm.vue'
import CardActions from '@/components/machine/CardActions.vue'
import MachineCard from '@/components/machine/MachineCard.vue'
import PagedListView from '@/components/PagedList.vue'
import RecordView from '@/components/RecordView.vue'
import SearchField from '@/components/SearchField.vue'
import SelectionBar from '@/components/SelectionBar.vue'
import StateTabs from '@/components/StateTabs.vue'
import { usePagedList } from '@/composables/usePagedList'
import { useRecord } from '@/composables/useRecord'
import { useSelection } from '@/composables/useSelection'
import { Reported } from '@/framework'
import { back, open } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { storeRequest } from '@/service/store-request'
import { launchScreens, screen } from './launch'

const route = '/pages/common/login/index'
const show = (setup: () => () => unknown) => launchScreens({ [route]: defineComponent(setup as () => () => null) })

interface Row { id: number }
interface Query { pageNum: number, pageSize: number, text: string }

/** A list before a back office whose replies the test lets go one by one. */
async function showList(total: number, options = {}) {
  const stock = { rows: Array.from({ length: total }, (_, at): Row => ({ id: at + 1 })) }
  const asked: Query[] = []
  // One function for each request, in the order asked; called with true, it makes that request
  // fail.
  const waiting: ((fail?: boolean) => void)[] = []
  const text = ref('')
  let list!: ReturnType<typeof usePagedList<Row, { text: string }>>
  await show(() => {
    list = usePagedList((query: Query) => {
      asked.push(query)
      const start = (query.pageNum - 1) * query.pageSize
      // Worked out when the request is made, not when it is let go, so later changes to the stock
      // do not alter a reply already under way.
      const reply = { code: 200, rows: stock.rows.slice(start, start + query.pageSize), total: stock.rows.length }
      return new Promise((resolve, reject) => waiting.push(fail => fail ? reject(new Error('lost')) : resolve(reply)))
    }, () => ({ text: text.value }), options)
    return () => h(PagedListView<Row>, { list, empty: '没有机器' }, { default: ({ row }: { row: Row }) => h('p', { style: 'height: 60px' }, `row ${row.id}`) })
  })
  return { stock, asked, waiting, text, list }
}

test('a list grows to its end, keeps to its query, and shows no row twice', async () => {
  const figures = vi.fn()
  const { stock, asked, waiting, text, list } = await showList(25, { figures })
  // The first request is already out and nothing searches for this text, so the pages that follow
  // must still ask with ''.
  text.value = 'typed, not searched'
  waiting.shift()!()
  await expect.element(screen.getByText('row 10')).toBeInTheDocument()
  // One machine was sold meanwhile, and row 11 is on page 1 now.
  stock.rows.shift()
  // The second call makes no request of its own. Page 2 brings rows 12 to 21 and a total of 24
  // instead of 25. That change has page 1 asked again, which supplies row 11 and makes 21 rows.
  list.loadNext()
  list.loadNext()
  waiting.shift()!()
  await expect.poll(() => waiting.length).toBe(1)
  waiting.shift()!()
  await expect.poll(() => list.rows.length).toBe(21)
  // One came and one went: the count tells nothing, but no row shows twice.
  stock.rows.unshift({ id: 99 })
  stock.rows.pop()
  // Page 3 now holds rows 21 to 24. Row 21 is already known and is left out, so the list ends at
  // 24.
  list.loadNext()
  waiting.shift()!()
  await expect.element(screen.getByText('没有更多了')).toBeInTheDocument()
  list.loadNext()
  expect(asked).toEqual([1, 2, 1, 3].map(pageNum => ({ pageNum, pageSize: 10, text: '' })))
  // The totals above it are brought up to date with its beginning.
  expect(figures.mock.calls).toEqual([[asked[0]]])
  expect(list.rows.map(row => row.id)).toEqual(Array.from({ length: 24 }, (_, at) => at + 1))
})

test('where many rows have gone, a list asks back to the first that it knows', async () => {
  const { stock, asked, waiting, list } = await showList(60)
  for (const page of [1, 2, 3]) {
    waiting.shift()!()
    await expect.poll(() => list.rows.length).toBe(page * 10)
    if (page === 3)
      stock.rows.splice(0, 15)
    list.loadNext()
  }
  // With 15 rows gone, page 4 brings 46 to 55, page 3 brings 36 to 45 and page 2 brings 26 to 35.
  // Rows 26 to 30 are known, so the gap is closed there and the way back ends.
  for (const pageNum of [4, 3, 2]) {
    await expect.poll(() => asked.at(-1)?.pageNum).toBe(pageNum)
    waiting.shift()!()
  }
  await expect.poll(() => list.rows.map(row => row.id)).toEqual(Array.from({ length: 55 }, (_, at) => at + 1))
})

// The function gives the rows for a page past the end. With 30 rows and the last page repeated,
// page 4 brings 21 to 30 again: a full page without one new row, which has to count as the end.
test.each<[string, number, (last: Row[]) => Row[] | undefined]>([
  ['nothing', 35, () => []],
  ['the last rows again', 35, last => last],
  ['the last rows again, which fill a page', 30, last => last],
  ['no list', 30, () => undefined],
])('without a total a list goes on to its end, though a page past it brings %s', async (_, count, past) => {
  let list!: PagedList<Row>
  const { backOffice } = await show(() => {
    // With loads set to 'asked' the list waits for reload(), so the answer can be set after the
    // screen is up.
    list = usePagedList((query: PageQuery) => storeRequest.page<Row, unknown>('/erp/rows', { params: query }), undefined, { loads: 'asked' })
    return () => h(PagedListView<Row>, { list }, { default: ({ row }: { row: Row }) => h('p', `row ${row.id}`) })
  })
  const pages = Array.from({ length: Math.ceil(count / 10) }, (_, page) => Array.from({ length: Math.min(10, count - page * 10) }, (_, at) => ({ id: page * 10 + at + 1 })))
  backOffice.answer('GET', '/erp/rows', async (_, { query }) => ({ code: 200, rows: pages[Number(query.pageNum) - 1] ?? past(pages.at(-1)!) }))
  list.reload()
  // reload() is the one call made here; the view asks for the following pages by itself until the
  // end is reached.
  await expect.element(screen.getByText('没有更多了')).toBeInTheDocument()
  expect(list.rows.map(({ id }) => id)).toEqual(pages.flat().map(({ id }) => id))
  expect(list.total).toBe(count)
})

// What is returned here is added to the reply or replaces its rows. The last case caps a reply at
// 20: the refresh after three pages wants 30 rows and gets 20, and that shortfall must not be
// taken for the end.
test.each<[string, (rows: Row[], query: PageQuery) => object]>([
  ['comes as text', ({ length }) => ({ total: String(length) })],
  ['is 0', () => ({ total: 0 })],
  ['is right, but no more than 20 rows come at once', (rows, { pageNum, pageSize }) => ({ rows: rows.slice((pageNum - 1) * pageSize).slice(0, Math.min(pageSize, 20)), total: rows.length })],
])('no row of a list is lost where its total %s', async (_, besides) => {
  const all = Array.from({ length: 35 }, (_, at) => ({ id: at + 1 }))
  const load = async (query: PageQuery) =>
    ({ code: 200, rows: all.slice((query.pageNum - 1) * query.pageSize, query.pageNum * query.pageSize), ...besides(all, query) })
  let list!: PagedList<Row>
  await show(() => {
    list = usePagedList(load, undefined, { loads: 'asked' })
    return () => null
  })
  await list.reload()
  await list.loadNext()
  await list.loadNext()
  await list.refresh()
  while (list.hasMore)
    await list.loadNext()
  expect(list.rows.map(({ id }) => id)).toEqual(all.map(({ id }) => id))
  expect(Number(list.total)).toBe(35)
})

test('a row without its key shows all the same, and stops nothing; while developing it is an error', async () => {
  interface Phone { machineNo: string, name: string }
  const phones = [{ name: 'first' }, { name: 'second' }, { machineNo: 'A1', name: 'third' }] as Phone[]
  let list!: PagedList<Phone>
  await show(() => {
    list = usePagedList(async () => ({ code: 200, rows: phones.map(phone => ({ ...phone })) }), undefined, { key: 'machineNo', loads: 'asked' })
    return () => h(PagedListView<Phone>, { list }, { default: ({ row }: { row: Phone }) => row.name })
  })
  // The first two phones have no machineNo, which throws while DEV is set. With DEV off both must
  // show: if undefined counted as a key, the second would be dropped as a repeat of the first.
  await expect(list.reload()).rejects.toThrow('without its key')
  vi.stubEnv('DEV', false)
  onTestFinished(() => void vi.unstubAllEnvs())
  await list.retry()
  await list.refresh()
  await expect.element(screen.getByText('firstsecondthird')).toBeVisible()
})

test('that there was nothing is no answer to the next question', async () => {
  const { stock, waiting, text, list } = await showList(0)
  waiting.shift()!()
  await expect.element(screen.getByText('没有机器')).toBeVisible()
  expect(list.total).toBe(0)
  stock.rows = [{ id: 1 }]
  text.value = 'iPhone'
  // The total of 0 belongs to the old question. From here until the reply it is undefined, and the
  // loading sign shows in place of 没有机器.
  list.reload()
  await expect.element(screen.getByLabelText('加载中')).toBeVisible()
  await expect.element(screen.getByText('没有机器')).not.toBeInTheDocument()
  expect(list.total).toBeUndefined()
  waiting.shift()!()
  await expect.element(screen.getByText('row 1')).toBeVisible()
})

test('a refresh asks for whole pages, and a late reply of an older search is dropped', async () => {
  const { asked, waiting, text, list } = await showList(25)
  waiting.shift()!()
  await expect.poll(() => list.rows.length).toBe(10)
  list.loadNext()
  waiting.shift()!()
  await expect.poll(() => list.rows.length).toBe(20)
  // Two pages are loaded, so a single request for 20 rows covers both.
  list.refresh()
  expect(asked.at(-1)).toMatchObject({ pageNum: 1, pageSize: 20 })
  text.value = 'new'
  list.reload()
  // late belongs to the refresh, newest to the search after it. They are let go in reverse order;
  // if the older reply were taken, the list would end up with its 20 rows.
  const [late, newest] = waiting.splice(0)
  // Whoever taps an old row now would get the wrong thing.
  await expect.poll(() => screen.getByText('row 1', { exact: true }).element().closest('[inert]')).not.toBeNull()
  newest!()
  await expect.poll(() => document.querySelector('[inert]')).toBeNull()
  await expect.poll(() => list.rows.length).toBe(10)
  late!()
  await new Promise(resolve => setTimeout(resolve, 20))
  expect(list.rows).toHaveLength(10)
  list.loadNext()
  // The page size is 10 again; the 20 belonged to the refresh alone.
  expect(asked.at(-1)).toEqual({ pageNum: 2, pageSize: 10, text: 'new' })
})

test('the next page comes although a busy phone tells late that its place came into sight', async () => {
  onTestFinished(() => void vi.unstubAllGlobals())
  vi.stubGlobal('IntersectionObserver', class {
    disconnect() {}
    constructor(tell: (entries: object[]) => void) {
      // Both entries come in one call, the older first. Judging by the first alone would leave the
      // list waiting for something that has already been reported.
      setTimeout(tell, 0, [{ isIntersecting: false }, { isIntersecting: true }])
    }

    observe() {}
  })
  const { waiting, asked } = await showList(25)
  waiting.shift()!()
  await expect.poll(() => asked.length).toBe(2)
})

test('a failure keeps the rows and offers one more try; an empty list says so', async () => {
  const { stock, asked, waiting, list } = await showList(15)
  waiting.shift()!()
  await expect.poll(() => list.rows.length).toBe(10)
  // loadNext rejects when its page fails; that is swallowed because the retry line is what counts
  // here. Tapping it asks for page 2 again, and the ten rows stay.
  list.loadNext().catch(() => {})
  waiting.shift()!(true)
  await screen.getByText('加载失败，点击重试').click()
  expect(asked.at(-1)).toMatchObject({ pageNum: 2 })
  waiting.shift()!()
  await expect.poll(() => list.rows.length).toBe(15)
  stock.rows = []
  list.reload()
  waiting.shift()!()
  await expect.element(screen.getByText('没有机器')).toBeVisible()
})

test('one reply with all rows shows page by page as the user scrolls', async () => {
  // All 45 rows come under data, without a total. The pages are cut from this one reply, so the
  // list shows 20, 40 and then 45 rows after a single load.
  const load = vi.fn(async () => ({ code: 200, data: Array.from({ length: 45 }, (_, at): Row => ({ id: at + 1 })) }))
  let list!: ReturnType<typeof usePagedList<Row, object>>
  await show(() => {
    list = usePagedList(load, undefined, { pageSize: 20 })
    return () => h(PagedListView<Row>, { list }, { default: ({ row }: { row: Row }) => h('p', { style: 'height: 60px' }, `row ${row.id}`) })
  })
  await expect.element(screen.getByText('row 20')).toBeInTheDocument()
  expect(list.rows).toHaveLength(20)
  for (const last of [40, 45]) {
    screen.getByText(`row ${list.rows.length}`).element().scrollIntoView()
    await expect.poll(() => list.rows.length).toBe(last)
  }
  expect(load).toHaveBeenCalledOnce()
})

test('"全选" ticks what may be ticked, and follows single ticks', async () => {
  const listed = shallowRef([{ id: 1 }, { id: 2 }, { id: 3, sold: true }])
  let selection!: ReturnType<typeof useSelection<typeof listed.value[number]>>
  await show(() => {
    selection = useSelection(() => listed.value, { key: 'id', allows: row => !row.sold })
    return () => h(SelectionBar<typeof listed.value[number]>, { selection, confirm: '确认出库' })
  })
  await screen.getByText('全选').click()
  expect(selection.ids).toEqual([1, 2])
  await expect.element(screen.getByText('已选：2台')).toBeVisible()
  selection.toggle(listed.value[0]!)
  // Row 3 is sold, so its toggle does nothing; row 1 has just been unticked, which leaves [2] and
  // switches 全选 off.
  selection.toggle(listed.value[2]!)
  expect([selection.ids, selection.all]).toEqual([[2], false])
  // With another filter, the ticks out of sight stay.
  listed.value = [{ id: 4 }, { id: 5 }]
  // all concerns the listed rows: setting it adds 4 and 5 to the 2 out of sight, and clearing it
  // takes just those two away again.
  selection.all = true
  expect([selection.ids, selection.all]).toEqual([[2, 4, 5], true])
  selection.all = false
  expect(selection.ids).toEqual([2])
  // What may no longer be ticked loses its tick.
  listed.value = [{ id: 2, sold: true }]
  await expect.poll(() => selection.ids).toEqual([])
  selection.toggle({ id: 4 })
  await screen.getByText('取消').click()
  expect(selection.ids).toEqual([])
})

test('five buttons and an icon fit under a card on a narrow phone, each as high as a finger', async () => {
  onTestFinished(() => page.viewport(390, 844))
  await page.viewport(320, 568)
  await show(() => () => h(MachineCard, { class: 'mx-20' }, () => h(CardActions, () => [
    h('button', { class: 'mr-auto size-60' }),
    ...['打印', '已共享', '同售', '下架小店', '出库'].map(text => h(CardButton, () => text)),
  ])))
  // The first button is the icon and is left out. A single distinct top among the others means
  // that they stand in one row without wrapping.
  const [, ...buttons] = document.querySelectorAll('article button')
  expect(new Set(buttons.map(button => button.getBoundingClientRect().top)).size).toBe(1)
  for (const button of buttons) {
    const { left, top, height } = button.getBoundingClientRect()
    // 21 pixels above and below the middle span 42, measured by what a tap would hit and not by
    // the button's box, which may be lower.
    for (const off of [-21, 21])
      await expect.poll(() => document.elementFromPoint(left + 10, top + height / 2 + off)).toBe(button)
  }
})

test('the chosen state stays in sight when counts make the others wider', async () => {
  const count = ref<number>()
  await show(() => () => h(StateTabs<number>, { modelValue: 6, states: Array.from({ length: 6 }, (_, at) => ({ state: at + 1, name: `第${at + 1}个状态`, count: count.value })) }))
  const chosen = screen.getByRole('radio', { checked: true })
  await expect.element(chosen).toBeInViewport({ ratio: 1 })
  count.value = 120
  // Waits until the count is drawn, because before that the tab still stands in its old place. The
  // sixth tab is the one that wider neighbours push furthest.
  await expect.element(chosen).toMatchTextContent('120')
  await expect.element(chosen).toBeInViewport({ ratio: 1 })
})

test('a warning can be confirmed once it has stood for its seconds', async () => {
  const confirmed = vi.fn()
  const open = ref(true)
  await show(() => () => h(DelayedConfirm, { 'show': open.value, 'onUpdate:show': (now?: boolean) => open.value = now!, 'seconds': 2, 'confirm': '确认出库', 'onConfirm': confirmed }))
  await expect.element(screen.getByText('确认出库(2s)')).toBeDisabled()
  // exact makes the click wait until the countdown has left the label; a loose match would already
  // find 确认出库(2s).
  await screen.getByText('确认出库', { exact: true }).click()
  expect(confirmed).toHaveBeenCalledOnce()
  open.value = true
  await expect.element(screen.getByText('确认出库(2s)')).toBeVisible()
})

// A value within the range comes back as it was, a day after 2030-01-01 falls back to that end,
// and an empty value becomes today.
test.each([
  ['second', '2026-02-03 14:05:09', '2026-02-03 14:05:09'],
  ['day', '2026-02-03', '2026-02-03'],
  ['day', '2031-05-06', '2030-01-01'],
  ['day', '', dayjs().format('YYYY-MM-DD')],
] as const)('the wheels of a %s hold %s and give %s', async (precision, held, given) => {
  const text = ref<string>(held)
  await show(() => () => h(DateTimePicker, { 'show': true, precision, 'to': '2030-01-01', 'modelValue': text.value, 'onUpdate:modelValue': (now?: string) => text.value = now! }))
  await screen.getByText('确认').click()
  expect(text.value).toBe(given)
})

test('without another end the wheels stop now', async () => {
  const now = dayjs()
  const text = ref(now.add(1, 'year').format('YYYY-MM-DD HH:mm:ss'))
  await show(() => () => h(DateTimePicker, { 'show': true, 'modelValue': text.value, 'onUpdate:modelValue': (now?: string) => text.value = now! }))
  const wheel = (unit: string) => screen.getByText(new RegExp(`^\\d+${unit}$`)).elements().map(({ textContent }) => Number.parseInt(textContent))
  expect(wheel('年').at(-1)).toBe(now.year())
  // month() counts from 0: in March it is 2, and the wheel holds 3 months.
  expect(wheel('月')).toHaveLength(now.month() + 1)
  expect(wheel('日')).toHaveLength(now.date())

  await screen.getByText(`${now.year() - 1}年`).click()
  await expect.poll(() => wheel('月')).toHaveLength(12)
  // What has been turned to there is still to come here.
  for (const option of ['12月', '31日', '23时', `${now.year()}年`]) {
    // A turn can change what the other wheels offer, so they are redrawn before the next option is
    // looked up. Last year has a 31 December at 23; returning to this year must cut that back to
    // now.
    (screen.getByText(option).element() as HTMLElement).click()
    await nextTick()
  }
  await screen.getByText('确认').click()
  expect([text.value.slice(0, 10), dayjs(text.value).isAfter(dayjs())]).toEqual([now.format('YYYY-MM-DD'), false])
})

test('a scan searches at once, and a cancelled one changes nothing', async () => {
  const text = ref('356')
  const searched = vi.fn()
  await show(() => () => h(SearchField, { 'modelValue': text.value, 'onUpdate:modelValue': (now?: string) => text.value = now!, 'scan': true, 'onSearch': searched }))
  // No scan result is set yet, which counts as a cancelled scan: the text stays and nothing is
  // searched.
  await screen.getByLabelText('扫码').click()
  expect([text.value, searched.mock.calls]).toEqual(['356', []])
  standIn.scanResult = '356789104512345'
  await screen.getByLabelText('扫码').click()
  await expect.poll(() => text.value).toBe('356789104512345')
  expect(searched.mock.calls).toEqual([['356789104512345']])
})

test('a record is asked for at each show, shown meanwhile as it was, and offered again when it fails', async () => {
  // Used up one for each load. The first error and the null both lead to the retry line, so a
  // reply without data counts as a failure. The second error comes when 'first' is already known,
  // and that stays on show.
  const replies: unknown[] = [new Error('lost'), null, { name: 'first' }, new Error('lost'), { name: 'second' }]
  const filled: unknown[] = []
  const load = async () => {
    const reply = replies.shift()
    if (reply instanceof Error)
      throw new Reported('lost')
    return { code: 200, data: reply as { name: string } }
  }
  await launchScreens({
    [route]: defineComponent(() => {
      const record = useRecord(7, load)
      return () => h(RecordView<{ name: string }>, { of: record }, { default: ({ record }: { record: { name: string } }) => record.name })
    }),
    '/pages-store/my/basic/index': defineComponent(() => {
      // The same 7 with another load: on the way back the other screen shows 'first' and not
      // 'edited', so the two do not share a record.
      const record = useRecord(7, async () => ({ code: 200, data: { name: 'edited' } }), { fill: record => filled.push(record) })
      return () => record.record?.name
    }),
  })
  const retry = screen.getByText('加载失败，点击重试')
  await retry.click()
  await retry.click()
  await expect.element(screen.getByText('first')).toBeVisible()

  await open('/pages-store/my/basic/index')
  await expect.element(screen.getByText('edited')).toBeVisible()
  await open('/pages-store/my/service/index')
  back()
  // This screen has been shown twice by now, but fill ran once, so a return to it does not
  // overwrite what has been typed into a form.
  expect(filled).toEqual([{ name: 'edited' }])
  back()
  await expect.element(screen.getByText('first')).toBeVisible()
  await open('/pages-store/my/service/index')
  back()
  await expect.element(screen.getByText('second')).toBeVisible()
})
