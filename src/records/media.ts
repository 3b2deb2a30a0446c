import type { PaipaiImage } from './paipai'
import type { Id } from './reply'

/** A photo or video of a record, in the order in which it is shown. */
export interface MediaEntry {
  /** Of the stored file; empty until it is stored. */
  url: string
  /** The same; until the file is stored, what the phone shows of it. */
  thumb?: string | null
  /** "image" when absent. */
  type?: 'image' | 'video' | null
  status?: 'uploading' | 'success' | 'failed'
  /** The slot of the quality report that the photo fills. */
  viewType?: Id | null
  photosType?: unknown
  /** What else Paipai calls the file. */
  stored?: PaipaiImage
}
