import type { Id } from '@/records/reply'

/** One line of what is known. */
export interface Fact {
  label: string
  text: Id | null | undefined
  /** A colour for the text. */
  tone?: 'text-danger' | 'text-warning' | 'text-success'
  /** Offers to copy the text, or this in its place. */
  copy?: boolean | string
  /** Offers to correct it. */
  edit?: () => void
  hidden?: boolean
}

/** One of the figures above a list. */
export interface Figure extends Pick<Fact, 'tone'> {
  name: string
  /** Undefined until it is known. */
  value: Id | undefined
}
