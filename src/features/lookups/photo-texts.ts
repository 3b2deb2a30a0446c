import type { ApiReply } from '@/records/reply'
import type { UploadOptions } from '@/service/client'
import { compressPhoto } from '@/platform/images'

/** What can be read on a photo, by the edition's `ocrGeneralBasic`. */
export async function textsOn(photo: string, recognise: (photo: UploadOptions & { name: 'file' }) => Promise<ApiReply<string[]>>) {
  const filePath = await compressPhoto(photo)
  try {
    return (await recognise({ filePath, name: 'file' })).data ?? []
  }
  finally {
    URL.revokeObjectURL(filePath)
  }
}
