import type { MaybeRefOrGetter, Ref } from 'vue'
import type { MediaEntry } from '@/records/media'
import { computed, toValue } from 'vue'
import { fail, toast } from '@/framework'
import { compressPhoto } from '@/platform/images'
import { StoreApi } from '@/service/store-request'

type MediaType = NonNullable<MediaEntry['type']>

interface UploadOptions {
  /** `CompanyApi.uploadFile` on company screens. */
  upload?: typeof StoreApi.uploadFile
  /** To which photos are compressed, in percent. */
  quality?: number
}

export interface UploadsOptions extends UploadOptions {
  /** The most entries of the list. */
  limit?: MaybeRefOrGetter<number>
  /** Of one file, in bytes. */
  maxSize?: MaybeRefOrGetter<number>
  /** One after another, in the order picked; otherwise all at once. */
  inTurn?: boolean
}

/** One at a time: a phone's memory can't hold a dozen photos unpacked. */
let compressing: Promise<unknown> = Promise.resolve()
function compress(photo: string, quality: number) {
  const compressed = compressing.then(() => compressPhoto(photo, quality))
  compressing = compressed
  return compressed
}

/** Uploads a picked file; resolves with the address under which it is stored. */
export async function uploadPicked(file: string, type: MediaType, { upload = StoreApi.uploadFile, quality = 30 }: UploadOptions = {}) {
  const sent = type === 'image' ? await compress(file, quality) : file
  try {
    const { data } = await upload({ filePath: sent, name: 'file' })
    if (!data?.url)
      throw new Error('Stored without an address')
    return data.url
  }
  finally {
    if (sent !== file)
      URL.revokeObjectURL(sent)
  }
}

/** A file that can't be read counts nothing here: its upload fails, and the user sees which one it was. */
const sizeOf = (file: string) => fetch(file).then(async answer => (await answer.blob()).size, () => 0)

/**
 * Adds picked photos and videos to a list and uploads them: `photos.add(await choosePhotos(photos.room))`.
 * Each result finds its own entry, even when the list has been changed or replaced by a copy meanwhile;
 * an entry deleted meanwhile stays deleted. Every change assigns a new list.
 */
export function useUploads(entries: Ref<MediaEntry[]>, { limit = Infinity, maxSize = 10_000_000, inTurn = false, ...options }: UploadsOptions = {}) {
  const room = computed(() => Math.max(0, toValue(limit) - entries.value.length))

  async function upload(file: string, type: MediaType) {
    const result = await uploadPicked(file, type, options).then(
      (url): Partial<MediaEntry> => ({ url, thumb: url, status: 'success' }),
      (error): Partial<MediaEntry> => {
        fail(error)
        return { status: 'failed' }
      },
    )
    const entry = entries.value.find(({ thumb, status }) => thumb === file && status === 'uploading')
    if (entry) {
      Object.assign(entry, result)
      entries.value = [...entries.value]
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
      entries.value = [...entries.value, ...files.map((thumb): MediaEntry => ({ url: '', thumb, type, status: 'uploading' }))]
      for (const file of files) {
        const ended = upload(file, type)
        if (inTurn)
          await ended
      }
    },
  }
}
