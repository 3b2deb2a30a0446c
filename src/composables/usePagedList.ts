import type { Ref } from 'vue'
import type { ApiReply, Id, PagedReply, PageQuery } from '@/records/reply'
import { computed, onScopeDispose, ref, shallowRef, toRaw } from 'vue'
import { reasonOf, useAppEvent, useScreen } from '@/framework'

/** Tells the rows apart: a field that every row is sure to have, or what is made of several. Null where nothing does but their places. */
export type RowKey<Row> = { [Field in keyof Row]-?: Row[Field] extends PropertyKey ? Field : never }[keyof Row] & string | ((row: Row) => PropertyKey) | null

interface PagedListOptions<Row, Query> {
  /** Needed where rows have no `id`. */
  key?: RowKey<Row>
  pageSize?: number
  /** Puts the rows into an order of the phone's own, anew whenever what it reads has changed. */
  arrange?: (rows: Row[]) => Row[]
  /** When it asks by itself: at each show of the screen unless said otherwise, once, or never. */
  loads?: 'shown' | 'once' | 'asked'
  /**
   * Until page 1 is there, an empty list shows what came last time to the same query. Kept in memory
   * under this name, for rows that are the same to every user.
   */
  remember?: string
  /** Asks for what stands above the rows, whenever page 1 is asked for: `figures: totals.ask`. */
  figures?: (query: Query & PageQuery) => unknown
}

/** A page of them, or all at once. */
type Rows<Row> = PagedReply<Row> | ApiReply<Row[] | null>

type Load<Row, Query, Reply> = (query: Query & PageQuery) => Promise<Reply & Rows<Row>>

interface UsePagedList {
  <Row extends object, Query extends object, Reply = unknown>(
    load: Load<Row, Query, Reply>,
    query: (() => Query) | undefined,
    options: PagedListOptions<Row, NoInfer<Query>> & { key: RowKey<Row> },
  ): ReturnType<typeof createPagedList<Row, Query, Reply>>
  <Row extends { id: Id }, Query extends object, Reply = unknown>(
    load: Load<Row, Query, Reply>,
    query?: () => Query,
    options?: PagedListOptions<Row, NoInfer<Query>>,
  ): ReturnType<typeof createPagedList<Row, Query, Reply>>
}

const lastReplies = new Map<string, unknown>()

function createPagedList<Row extends object, Query extends object, Reply = unknown>(
  load: Load<Row, Query, Reply>,
  query: () => Query = () => ({}) as Query,
  { key = 'id' as RowKey<Row>, pageSize = 10, arrange = rows => rows, loads = 'shown', remember, figures }: PagedListOptions<Row, NoInfer<Query>> = {},
) {
  const fetched = ref([]) as Ref<Row[]>
  const newestReply = shallowRef<Reply>()
  /** Undefined while there may be more. */
  const total = ref<number | undefined>(0)
  /** How many pages show. */
  const pages = ref(0)
  const loading = ref(false)
  const failed = ref<boolean | string>(false)
  const outdated = ref(false)
  let asked: Query
  /** The query that the rows answer. */
  let answered = ''
  let whole = false
  let newest = 0
  let again = () => Promise.resolve()
  onScopeDispose(() => newest = Number.NaN)

  /** Where each row stood among all. */
  const places = new WeakMap<Row, number>()
  function keyOf(row: Row): PropertyKey {
    const found = typeof key === 'function' ? key(row) : key && row[key] as PropertyKey | null | undefined
    if (found !== undefined && found !== null)
      return found
    if (key && import.meta.env.DEV)
      throw new Error(`A row without its key, ${key}`)
    return `place ${places.get(toRaw(row))}`
  }

  const arranged = computed(() => arrange(fetched.value))
  const rows = computed(() => whole ? arranged.value.slice(0, pages.value * pageSize) : arranged.value)
  const hasMore = computed(() => pages.value * pageSize < (total.value ?? Infinity))

  /** How many rows there are in all, if anybody has counted them: some tell 0, or -1, beside rows. */
  const counted = (reply: Reply & Rows<Row>) => 'rows' in reply ? Math.max(Number(reply.total ?? 0), 0) || undefined : reply.data?.length ?? 0

  const rowsOf = (reply: Rows<Row>) => ('rows' in reply ? reply.rows : reply.data) ?? []

  /** Rows that have gone moved those behind them to earlier pages: what is between the loaded rows and this page. */
  async function rowsBefore(page: Rows<Row>, first: number) {
    const known = new Set(fetched.value.map(keyOf))
    const found: Row[] = []
    let rows = rowsOf(page)
    for (let pageNum = first - 1; pageNum > 0 && !rows.some(row => known.has(keyOf(row))); pageNum--) {
      rows = rowsOf(await load({ ...asked, pageNum, pageSize }))
      found.unshift(...rows)
    }
    return found
  }

  function take(reply: Reply & Rows<Row>, first: number, count: number, missed: Row[] = []) {
    newestReply.value = reply
    whole = !('rows' in reply)
    const received = rowsOf(reply)
    const before = toRaw(fetched.value)
    const earlier = first === 1 ? [] : before
    const all = [...missed, ...received]
    all.forEach((row, at) => places.set(toRaw(row), earlier.length + at))
    const known = new Set(earlier.map(keyOf))
    const old = new Map(before.map(row => [keyOf(row), row]))
    // A row that comes as it was stays the same object, so that nothing is drawn anew for it.
    const keep = (row: Row) => {
      const shown = old.get(keyOf(row))
      return shown && JSON.stringify(shown) === JSON.stringify(row) ? shown : row
    }
    const added = all.filter(row => !known.has(keyOf(row)))
    fetched.value = [...earlier, ...added.map(keep)]
    // Some answer a page past the end with the last one again.
    const isLast = received.length < count * pageSize || !added.length
    total.value = counted(reply) ?? (isLast ? fetched.value.length : undefined)
    // Who has asked for many pages at once may have been given fewer.
    pages.value = first - 1 + Math.min(count, Math.ceil(received.length / pageSize) || 1)
    answered = JSON.stringify(asked)
    outdated.value = false
  }

  /** Nothing is known. */
  function forget() {
    fetched.value = []
    newestReply.value = undefined
    total.value = pages.value = 0
    answered = ''
    outdated.value = false
  }

  /** `count` pages from `first` on, in one request. A reply that a newer request has overtaken is dropped. */
  async function ask(first: number, count = 1): Promise<void> {
    const mine = ++newest
    again = () => ask(first, count)
    loading.value = true
    failed.value = false
    try {
      const page = { ...asked, pageNum: first, pageSize: count * pageSize }
      if (first === 1)
        figures?.(page)
      const reply = await load(page)
      if (mine !== newest)
        return
      const isMoved = first > 1 && counted(reply) !== total.value
      // Nothing but their places tells these rows apart.
      if (isMoved && !key)
        return ask(1, first - 1 + count)
      const missed = isMoved ? await rowsBefore(reply, first) : []
      if (mine !== newest)
        return
      take(reply, first, count, missed)
      // That there was nothing would pass for an answer before the next one comes.
      if (remember && first === 1)
        lastReplies.set(remember + JSON.stringify(asked), fetched.value.length ? reply : undefined)
    }
    catch (error) {
      if (mine === newest) {
        failed.value = reasonOf(error)
        // Rows that answer another question would pass for the answer to this one.
        if (answered !== JSON.stringify(asked))
          forget()
        throw error
      }
    }
    finally {
      if (mine === newest)
        loading.value = false
    }
  }

  function askAnew(count?: number) {
    // Later pages must not follow changes that the user makes meanwhile.
    asked = JSON.parse(JSON.stringify(query()))
    outdated.value = answered !== JSON.stringify(asked)
    // That there was nothing says nothing of the new question.
    if (outdated.value && !fetched.value.length)
      forget()
    const last = lastReplies.get(remember + JSON.stringify(asked))
    if (last && !fetched.value.length)
      take(last as Reply & Rows<Row>, 1, 1)
    return ask(1, count)
  }

  const list = {
    get rows() { return rows.value },
    /** How many rows there are in all; undefined until it is known, which may be at their end. */
    get total() { return pages.value && !outdated.value ? total.value : undefined },
    /** What came with the rows, totals for one; undefined until it is known. */
    get reply() { return outdated.value ? undefined : newestReply.value },
    get loading() { return loading.value },
    /** A text says why it is forbidden. */
    get failed() { return failed.value },
    get hasMore() { return hasMore.value },
    /** The rows answer an earlier question, and the newest is under way. */
    get outdated() { return outdated.value },
    /** What shows is an answer: without rows, there are none. It stands until the next answer comes. */
    get settled() { return !failed.value && pages.value > 0 },
    keyOf,

    async loadNext() {
      if (loading.value || !hasMore.value)
        return
      if (whole)
        pages.value++
      else
        await ask(pages.value + 1)
    },
    /** From page 1. The rows stay until the reply comes, unless they are to be cleared. */
    reload({ clear = false } = {}) {
      if (clear)
        forget()
      return askAnew()
    },
    /** The rows loaded so far once more, where the user is; resolves with them. */
    async refresh() {
      await askAnew(Math.max(pages.value, 1))
      return rows.value
    },
    /** What has failed. */
    retry: () => again(),
    /** Complete, without rows. */
    clear() {
      newest++
      forget()
      pages.value = 1
      loading.value = failed.value = false
    },
  }

  useAppEvent('answerLost', () => (answered || failed.value) && list.refresh(), { whileShown: true })
  if (loads === 'shown')
    useScreen().onEachShow(list.refresh)
  else if (loads === 'once')
    list.reload()
  return list
}

/**
 * A list that grows page by page: `usePagedList(StoreApi.getListBySort, () => ({ keywords: text.value }))`.
 * Whoever comes back to the screen finds the rows loaded so far brought up to date.
 * The query is read when page 1 is asked for, and the pages after it keep to it.
 * A back office that answers with all rows at once is asked once, and the list shows them page by page.
 * One that doesn't count them is asked for more while its pages come full and bring something new.
 */
export const usePagedList: UsePagedList = createPagedList

export type PagedList<Row extends object> = ReturnType<typeof createPagedList<Row, object, unknown>>
