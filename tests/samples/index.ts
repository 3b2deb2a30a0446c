import type { Account } from '../launch'
import type { Route } from '@/framework'

/** How a screen is opened when all are walked through and when pictures are taken. One row a mode. */
export interface Sample {
  route: Route
  as?: Account
  query?: object
  /** What this row shows, where a screen has several. */
  mode?: string
}

const files = import.meta.glob<{ default: Sample[] }>(['./*.ts', '!./index.ts'], { eager: true })

export const samples = Object.values(files).flatMap(file => file.default)
