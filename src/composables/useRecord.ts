import type { MaybeRefOrGetter, Ref } from 'vue'
import type { ApiReply, Id } from '@/records/reply'
import { ref, toValue, watch } from 'vue'
import { holdBack, reasonOf, Reported, Superseded, useAppEvent, useLatest, useScreen, withId } from '@/framework'
import { followUntouched } from './untouched'

interface RecordOptions<Row, Form> {
  /** Fills an editor's form: with the first answer only, so that a visit elsewhere undoes nothing that was typed. */
  fill?: (record: Row) => unknown
  /** What `fill` fills, for an editor that saves it as a whole: `renew` it before. */
  form?: Form
  /** As `followUntouched` takes them. */
  groups?: readonly (readonly string[])[]
  /** That there is none is an answer, too: `record` is null then. Otherwise it counts as a failed load. */
  optional?: boolean
  /** What the user is told without its id. */
  missing?: string
}

/**
 * The one record that a screen is about: `useRecord(query.orderId, CompanyApi.selectStockDetail)`, shown by `<RecordView>`.
 * Loaded at each show, and kept while it is loaded anew. Without its id the user is told, and the screen goes back.
 */
export function useRecord<Row, Form extends object | undefined = undefined>(id: MaybeRefOrGetter<Id | undefined>, load: (id: Id) => Promise<ApiReply<Row>>, { fill, form, groups, optional, missing }: RecordOptions<NonNullable<Row>, Form> = {}) {
  const record = ref() as Ref<Row | undefined>
  const failed = ref<boolean | string>(false)
  const newest = useLatest()
  const untouched = form && followUntouched(() => form, groups)

  async function refresh() {
    if (fill && record.value)
      return
    failed.value = false
    try {
      const { data } = await newest(() => withId(toValue(id), () => load(toValue(id)!), missing))
      const known = data !== null && data !== undefined
      if (!known && !optional)
        throw new Reported('No such record')
      if (known)
        fill?.(data)
      untouched?.note()
      record.value = data ?? null as Row
    }
    catch (error) {
      if (!(error instanceof Superseded))
        failed.value = reasonOf(error)
      throw error
    }
  }

  /**
   * What the user has left alone becomes what it is by now: a colleague may have changed it since the form was filled.
   * A user's back waits, as it does for the save that follows.
   */
  async function renew() {
    const { data } = await holdBack(() => load(toValue(id)!))
    if (data !== null && data !== undefined)
      untouched!.refill(() => fill!(data))
  }

  useScreen().onEachShow(refresh)
  useAppEvent('answerLost', refresh, { whileShown: true })
  watch(() => toValue(id), () => {
    record.value = undefined
    refresh()
  })

  return {
    /** Undefined until it is known. */
    get record() { return record.value },
    /** Nothing is known, and nothing on its way. A text says why it is forbidden. */
    get failed() { return record.value === undefined && failed.value },
    refresh,
    /** Only an editor that names its `form` has it. */
    renew: renew as Form extends object ? typeof renew : undefined,
  }
}
