import type { Call, Operations } from '../operation'
import { decode } from 'jpeg-js'
import { codeOn } from '@/platform/codes'
import { ok, refuse } from '../reply'

function fileOf({ body }: Call): File {
  return body.file instanceof File ? body.file : refuse('请选择文件')
}

const files: File[] = []

/**
 * A short address, as drafts on the phone hold many. The dev server answers it;
 * where the back office runs in the page itself, as in tests, the page does.
 */
export function addressOf(file: File) {
  if (typeof document !== 'undefined')
    return URL.createObjectURL(file)
  return `/demo/files/${files.push(file)}`
}

export const fileAt = (path: string) => files[Number(path.replace('/demo/files/', '')) - 1]

const upload: Operations['POST /'] = call => ok({ url: addressOf(fileOf(call)) })

/** The demo reads no letters, only the code on a label or a box. */
async function codeIn(photo: File) {
  try {
    const { data, width, height } = decode(await photo.arrayBuffer(), { useTArray: true })
    // Of red, green and blue, green is the brightest part.
    return codeOn(Uint8ClampedArray.from({ length: width * height }, (_, at) => data[at * 4 + 1]), width, height)
  }
  catch {
    // Any other format.
  }
}

const recognise: Operations['POST /'] = async call => ok([await codeIn(fileOf(call)) ?? []].flat())

export const store: Operations<'store'> = {
  'POST /third/api/common/hw_obs/uploadFile': upload,
  'POST /third/api/common/hw_obs/uploadFileReturnObsUrl': upload,
  'POST /erp/ocr/generalBasic': recognise,
}

export const company: Operations<'company'> = {
  'POST /third/hw_obs/uploadFile': upload,
  'POST /third/ocr/generalBasic': recognise,
}
