import type { Id } from '@/records/reply'

/** Tests of one field against what a query wants of it; where it wants nothing, everything passes. */
export const is = (wanted: Id | undefined, value: unknown) => wanted === undefined || String(wanted) === String(value)

export const among = (wanted: readonly Id[] | undefined, value: unknown) => !wanted?.length || wanted.map(String).includes(String(value))

/** A list in an address travels as `name[0]`, `name[1]`. */
export const listIn = (query: Record<string, string>, name: string) => Object.keys(query).filter(key => key.startsWith(`${name}[`)).map(key => query[key])

export const onDays = (from: string | undefined, to: string | undefined, time: string) =>
  (!from || time.slice(0, 10) >= from) && (!to || time.slice(0, 10) <= to)

/** For sorting: by this time the newest first, and at the end what has none. */
export const newestBy = <Field extends string>(field: Field) =>
  (one: { [name in Field]?: unknown }, other: { [name in Field]?: unknown }) => String(other[field] ?? '').localeCompare(String(one[field] ?? ''))

/** Rows with the same name become one group, in the order of their first rows. */
export function groups<Row, Group>(rows: Row[], nameOf: (row: Row) => string, group: (rows: Row[], name: string) => Group) {
  return Array.from(new Set(rows.map(nameOf)), name => group(rows.filter(row => nameOf(row) === name), name))
}
