import type { Call, Operations } from '../operation'
import { ok, refuse } from '../reply'

function fileOf({ body }: Call): File {
  return body.file instanceof File ? body.file : refuse('请选择文件')
}

/** The file itself, as an address that any page can draw. */
export async function addressOf(file: File) {
  const bytes = new Uint8Array(await file.arrayBuffer())
  let text = ''
  for (let at = 0; at < bytes.length; at += 0x8000)
    text += String.fromCharCode(...bytes.subarray(at, at + 0x8000))
  return `data:${file.type || 'application/octet-stream'};base64,${btoa(text)}`
}

const upload: Operations['POST /'] = async call => ok({ url: await addressOf(fileOf(call)) })

/** The demo reads no pictures: it knows an IMEI only from the file's name. */
const recognise: Operations['POST /'] = call => ok(fileOf(call).name.match(/(?<!\d)\d{15}(?!\d)/g) ?? [])

export const store: Operations<'store'> = {
  'POST /third/api/common/hw_obs/uploadFile': upload,
  'POST /third/api/common/hw_obs/uploadFileReturnObsUrl': upload,
  'POST /erp/ocr/generalBasic': recognise,
}

export const company: Operations<'company'> = {
  'POST /third/hw_obs/uploadFile': upload,
  'POST /third/ocr/generalBasic': recognise,
}
