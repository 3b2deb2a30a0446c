import type { Id } from '@/records/reply'

/** Ids arrive as numbers or as text. An empty or absent id is the same as no other. */
export function sameId(one: Id | null | undefined, other: Id | null | undefined): boolean {
  return String(one ?? '') !== '' && String(one) === String(other)
}
