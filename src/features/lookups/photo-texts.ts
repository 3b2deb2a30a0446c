import type { ApiReply } from '@/records/reply'
import type { UploadOptions } from '@/service/client'
import { toast } from '@/framework'
import { takePhoto } from '@/platform/camera'
import { compressPhoto } from '@/platform/images'
import { findImei } from '@/utils/common/imei'

/** The edition's `ocrGeneralBasic`. */
export type Recognise = (photo: UploadOptions & { name: 'file' }) => Promise<ApiReply<string[]>>

/** What can be read on a photo. */
async function textsOn(photo: string, recognise: Recognise) {
  const filePath = await compressPhoto(photo)
  try {
    return (await recognise({ filePath, name: 'file' })).data ?? []
  }
  finally {
    URL.revokeObjectURL(filePath)
  }
}

/** A picked photo has no name that would tell, and not every phone knows its type. */
async function isReadable(photo: string) {
  const { type } = await (await fetch(photo)).blob()
  return !type || /jpe?g|png|bmp/.test(type)
}

interface CodePhotoOptions {
  recognise: Recognise
  anyFormat?: boolean
  /** Runs what begins once the photo is taken. */
  busy: <Result>(call: () => Promise<Result>) => Promise<Result>
}

/** Photographs the IMEI or serial number of a machine. Undefined when the user cancels, or has been told why there is none. */
export async function photographCode({ recognise, anyFormat, busy }: CodePhotoOptions): Promise<string | undefined> {
  const photo = await takePhoto()
  if (!photo)
    return
  return busy(async () => {
    if (!anyFormat && !await isReadable(photo))
      return void toast('格式仅支持jpg、jpeg、png、bmp')
    const texts = await textsOn(photo, recognise)
    const code = findImei(texts) ?? texts[0]
    if (!code)
      toast('识别失败，请重试')
    return code || undefined
  })
}
