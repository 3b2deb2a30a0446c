import type { Account } from '../launch'
import type { QueryOf, Route } from '@/framework'

/** How a screen is opened when all are walked through and when pictures are taken. One row a mode. */
export type Sample = { [To in Route]: {
  route: To
  as?: Account
  query?: Partial<QueryOf<To>>
  /** What earlier visits have left on the phone. */
  kept?: Record<string, object>
  /** What this row shows, where a screen has several. */
  mode?: string
} }[Route]

const files = import.meta.glob<{ default: Sample[] }>(['./*.ts', '!./index.ts'], { eager: true })

export const samples = Object.values(files).flatMap(file => file.default)
