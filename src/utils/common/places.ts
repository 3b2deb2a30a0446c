import type { PagedReply, PageQuery } from '@/records/reply'

/** Rows without an id that may be quite alike: their places in the list tell them apart. */
export const withPlaces = <Row extends object, Besides>({ rows, ...reply }: PagedReply<Row> & Besides, { pageNum = 1, pageSize = 0 }: Partial<Pick<PageQuery, 'pageNum' | 'pageSize'>>) =>
  ({ ...reply, rows: rows.map((row, at) => ({ ...row, id: (pageNum - 1) * pageSize + at })) })
