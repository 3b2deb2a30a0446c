import type { Id } from '@/records/reply'
import { ReplyCode } from '@/records/reply'

export interface Reply {
  code: number
  msg?: string
  [field: string]: unknown
}

/** `besides` stands at the top level of the reply: `ok(null, { msg: link })`, `ok(null, { user })`. */
export const ok = (data?: unknown, besides?: Record<string, unknown>): Reply => ({ code: ReplyCode.success, data, ...besides })

/** `page` is the request's query or body, whichever holds `pageNum` and `pageSize`. Who asks for no page gets all rows. */
export function paged(rows: unknown[], page: { pageNum?: Id, pageSize?: Id } = {}): Reply {
  const size = Number(page.pageSize) || rows.length
  const start = ((Number(page.pageNum) || 1) - 1) * size
  return { code: ReplyCode.success, rows: rows.slice(start, start + size), total: rows.length }
}

export class Refusal extends Error {
  readonly code: number

  constructor(msg: string, code: number) {
    super(msg)
    this.code = code
  }
}

/** Ends the operation, wherever it stands: `tables.shops.find(id) ?? refuse('门店不存在')`. */
export function refuse(msg: string, code: number = ReplyCode.failed): never {
  throw new Refusal(msg, code)
}

/** The fields that were given, for filters of which the user may leave some empty. */
export function given<Fields extends object>(fields: Fields) {
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value != null && value !== '')) as Partial<Fields>
}
