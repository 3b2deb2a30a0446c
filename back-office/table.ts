import type { Id } from '@/records/reply'
import { refuse } from './reply'

/** Tables of both editions. Each edition keeps records of its own in them. */
export interface SharedTables {}
/** A domain's data file adds its tables here by declaring the interface again. */
export interface StoreTables extends SharedTables {}
export interface CompanyTables extends SharedTables {}

/** An id, the fields that a row must have, or a test of the row. */
export type Which<Row> = Id | Partial<Row> | ((row: Row) => boolean)

const alike = (one: unknown, other: unknown) => one === other || (one != null && other != null && String(one) === String(other))

function test<Row extends object>(which: Which<Row>, idField: keyof Row): (row: Row) => boolean {
  if (typeof which === 'function')
    return which
  if (typeof which !== 'object' || which === null)
    return row => alike(row[idField], which)
  const fields = Object.entries(which) as [keyof Row, unknown][]
  return row => fields.every(([field, value]) => alike(row[field], value))
}

function highestId<Row extends object>(rows: Row[], idField: keyof Row, start = 0) {
  return Math.max(start, ...rows.map(row => Number(row[idField])).filter(Number.isSafeInteger))
}

/** Records in memory. The rows that come out are the records themselves, not copies. */
export class Table<Row extends object> {
  readonly idField: keyof Row & string
  readonly #records: { rows: Row[], lastId: number }
  readonly #tenantId?: Id

  constructor(idField: keyof Row & string, records: { rows: Row[], lastId: number }, tenantId?: Id) {
    this.idField = idField
    this.#records = records
    this.#tenantId = tenantId
  }

  /** The same table as one tenant sees it: its own rows and those that belong to nobody. */
  of(tenantId: Id) {
    return new Table(this.idField, this.#records, tenantId)
  }

  get rows(): Row[] {
    if (this.#tenantId === undefined)
      return [...this.#records.rows]
    return this.#records.rows.filter(row => !('tenantId' in row) || alike(row.tenantId, this.#tenantId))
  }

  filter(which: Which<Row>): Row[] {
    return this.rows.filter(test(which, this.idField))
  }

  find(which: Which<Row>): Row | undefined {
    return this.rows.find(test(which, this.idField))
  }

  some(which: Which<Row>): boolean {
    return this.rows.some(test(which, this.idField))
  }

  /** The row that has to be there: without it the operation is refused. */
  get(which: Which<Row>): Row {
    return this.find(which) ?? refuse('记录不存在')
  }

  /** A row that brings no id, or an empty one, gets the next, a text where the other ids are texts. */
  insert(row: Partial<Row>): Row {
    // Visitors, who share one tenant, leave nothing behind.
    if (this.#tenantId === -1001)
      refuse('请登录后继续')
    const records = this.#records
    const next = typeof records.rows[0]?.[this.idField] === 'string' ? String(records.lastId + 1) : records.lastId + 1
    const owner = this.#tenantId === undefined ? {} : { tenantId: this.#tenantId }
    const added = { ...row, ...owner, [this.idField]: row[this.idField] || next } as Row
    records.rows.push(added)
    records.lastId = highestId([added], this.idField, records.lastId)
    return added
  }

  update(which: Which<Row>, changes: Partial<Row>): Row[] {
    return this.filter(which).map(row => Object.assign(row, changes))
  }

  remove(which: Which<Row>): Row[] {
    const removed = this.filter(which)
    this.#records.rows = this.#records.rows.filter(row => !removed.includes(row))
    return removed
  }
}

/** `table('machineId', [...])`: sample records under their id field. */
export function table<Row extends object>(idField: keyof NoInfer<Row> & string, samples: NoInfer<Row>[]): Table<Row> {
  const rows = structuredClone(samples)
  return new Table<Row>(idField, { rows, lastId: highestId(rows, idField) })
}
