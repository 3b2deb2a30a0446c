import type { MaybeRefOrGetter, Ref } from 'vue'
import type { MediaEntry } from '@/records/media'
import type { ApiReply } from '@/records/reply'
import { computed, toValue } from 'vue'
import { fail, toast } from '@/framework'
import { compressPhoto } from '@/platform/images'
import { StoreApi } from '@/service/store-request'

type MediaType = NonNullable<MediaEntry['type']>
type Upload = (file: Parameters<typeof StoreApi.uploadFile>[0]) => Promise<ApiReply<Pick<MediaEntry, 'url' | 'stored'>>>

export interface UploadsOptions {
  /** `CompanyApi.uploadFile` on company screens. What it answers as `stored` stays with the entry. */
  upload?: Upload
  /** The most entries of the list. */
  limit?: MaybeRefOrGetter<number>
  /** Of one file, in bytes. */
  maxSize?: MaybeRefOrGetter<number>
  /** One after another, in the order picked; otherwise all at once. `add` ends with the last of them. */
  inTurn?: boolean
  /** Sends photos as they were taken: somebody has to read them. */
  untouched?: boolean
}

async function store(filePath: string, upload: Upload) {
  const { data } = await upload({ filePath, name: 'file' })
  if (!data?.url)
    throw new Error('Stored without an address')
  return data
}

/** Uploads a file of the phone; resolves with the address under which it is stored. */
export const uploadPicked = async (filePath: string, upload: Upload = StoreApi.uploadFile) => (await store(filePath, upload)).url

let placeholders = 0
/** Stands in a tile until its photo is small: a few large ones would hold up the screen. No two are the same. */
const placeholder = () => `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" id="placeholder-${++placeholders}"/>`

/** A file that can't be read counts nothing here: its upload fails, and the user sees which one it was. */
const sizeOf = (file: string) => fetch(file).then(async answer => (await answer.blob()).size, () => 0)

/**
 * Adds picked photos and videos to a list and uploads them: `photos.add(await choosePhotos(photos.room))`.
 * Each result finds its own entry, even when the list has been changed or replaced by a copy meanwhile;
 * an entry deleted meanwhile stays deleted. Every change assigns a new list.
 */
export function useUploads(entries: Ref<MediaEntry[]>, { limit = Infinity, maxSize = 10_000_000, inTurn = false, untouched = false, upload = StoreApi.uploadFile }: UploadsOptions = {}) {
  const room = computed(() => Math.max(0, toValue(limit) - entries.value.length))

  /** Of the entry that shows this file, if it is still there. */
  function change(thumb: string, now: Partial<MediaEntry>) {
    const entry = entries.value.find(entry => entry.thumb === thumb && entry.status === 'uploading')
    if (entry) {
      Object.assign(entry, now)
      entries.value = [...entries.value]
    }
  }

  /** Shows the photo as it is sent. */
  async function shrink(photo: string, thumb: string) {
    const small = await compressPhoto(photo)
    change(thumb, { thumb: small })
    return small
  }

  async function send(file: string) {
    try {
      const { url, stored } = await store(file, upload)
      change(file, { url, thumb: url, status: 'success', ...stored && { stored } })
      URL.revokeObjectURL(file)
    }
    catch (error) {
      fail(error)
      change(file, { status: 'failed' })
    }
  }

  return {
    /** How many more entries the list takes. */
    get room() { return room.value },

    async add(picked: string[], type: MediaType = 'image') {
      const most = toValue(maxSize)
      const sizes = await Promise.all(picked.map(sizeOf))
      if (sizes.some(size => size > most))
        toast(`文件大小最大${most / 1_000_000}MB`)

      const files = picked.filter((_, index) => sizes[index]! <= most).slice(0, room.value)
      if (!files.length)
        return
      const shrinks = type === 'image' && !untouched
      const thumbs = files.map(file => shrinks ? placeholder() : file)
      entries.value = [...entries.value, ...thumbs.map((thumb): MediaEntry => ({ url: '', thumb, type, status: 'uploading' }))]
      const ready = files.map((file, place) => shrinks ? shrink(file, thumbs[place]!) : file)
      for (const file of ready) {
        const ended = send(await file)
        if (inTurn)
          await ended
      }
    },
  }
}
