import type { ApiReply } from '@/records/reply'
import type { RequestClient } from '@/service/client'
import { expect } from 'vitest'
import { isHidden } from '@/utils/common/amounts'

/** A type of the wire. Other types are named by their place in the list. */
export interface Shape {
  /** Null is a value of it. */
  empty?: true
  /** All there is beside null. */
  values?: unknown[]
  /** The type of a list's rows. */
  rows?: number
  /** More than one where it is this or that. */
  records?: RecordShape[]
}

interface RecordShape {
  fields: Record<string, number>
  optional: string[]
  /** The type of fields under any other name. */
  others?: number
}

export interface Call {
  /** What goes with the path: a body, or options that may hold one. */
  sent?: number
  reply: number
}

export const strict = {
  /** Every second row has only what its type promises. */
  sparse: false,
}

/** Records in a basket's sale go out as they came, with the amounts that their seller may not see. */
const whole = ['machineDetails', 'accessoryDetails']

/**
 * The calls of one file: `tests/strict-plugin.ts` makes `held(storeRequest, 3).post(…)` of `storeRequest.post(…)`.
 * A reply loses what its type doesn't tell, and a request with anything else, or with a hidden amount, isn't sent.
 */
export function holder(shapes: Shape[], calls: Call[]) {
  /** Records of one union are told apart by what they promise, and by fields that can have only some values. */
  const fits = ({ fields, optional }: RecordShape, value: object) => Object.entries(fields).every(([name, place]) => {
    const part = value[name as keyof object] as unknown
    const { values, empty } = shapes[place]
    return part === undefined ? optional.includes(name) : part === null ? empty : values?.includes(part) ?? true
  })

  function recordOf(value: object, place?: number) {
    const records = shapes[place!]?.records ?? []
    return records.find(record => fits(record, value)) ?? records[0]
  }

  /** What its type tells of a value. */
  function told(value: unknown, place: number, row = 0): unknown {
    if (!value || typeof value !== 'object')
      return value
    const isSparse = strict.sparse && row % 2 === 1
    const { rows } = shapes[place]
    if (Array.isArray(value))
      return rows === undefined ? value : value.map((each, at) => told(each, rows, isSparse ? row : at))
    const record = recordOf(value, place)
    return !record
      ? value
      : Object.fromEntries(Object.entries(value).flatMap(([name, part]) => {
          const field = record.fields[name] ?? record.others
          if (field === undefined)
            return []
          const mayBeMissing = isSparse && record.optional.includes(name)
          const mayBeNull = isSparse && shapes[field].empty
          // Where it may be either, it is each in turn.
          if (mayBeMissing && !(mayBeNull && (row + name.length) % 4 < 2))
            return []
          return [[name, mayBeNull ? null : told(part, field, row)]]
        }))
  }

  /** What may not be in a request: amounts that its sender can't see, and fields that its type lacks. */
  function faultsOf(body: unknown, place?: number, at = ''): string[] {
    if (isHidden(body as string) && !whole.some(name => at.startsWith(name)))
      return [`${at} is a hidden amount`]
    if (!body || typeof body !== 'object')
      return []
    if (Array.isArray(body))
      return body.flatMap(each => faultsOf(each, shapes[place!]?.rows, at))
    const record = recordOf(body, place)
    return Object.entries(body).flatMap(([name, part]) => {
      const field = record?.fields[name] ?? record?.others
      const path = at ? `${at}.${name}` : name
      return record && field === undefined && part !== undefined ? [`${path} isn't in its type`] : faultsOf(part, field, path)
    })
  }

  return (client: RequestClient, at: number) => new Proxy(client, {
    get: (_, method: keyof RequestClient) => (path: string, sent?: object, ...rest: any[]) => {
      const call = calls[at]
      const faults = new Set(faultsOf(sent, call.sent))
      if (faults.size) {
        const fault = `${method} ${path.split('?')[0]}: ${[...faults].join(', ')}`
        // The test fails, whatever the app makes of it.
        expect.soft(fault).toBe('')
        return Promise.reject(new Error(fault))
      }
      return (client[method] as (...args: unknown[]) => Promise<ApiReply>)(path, sent, ...rest).then(answer => told(answer, call.reply))
    },
  })
}
