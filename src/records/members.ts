import type { Id, PageQuery } from './reply'

/** A page of punch cards, or a single one. */
export type PunchCardQuery = PageQuery & { vipCardName: string } | { id: Id }
