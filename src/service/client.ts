import type { ApiReply } from '@/records/reply'
import { relaunch, Reported, toast } from '@/framework'
import { installedVersion } from '@/platform/runtime'
import { ReplyCode } from '@/records/reply'
import { logFailure, logReply, logRequest } from './log'
import { encodeQueryParams } from './query'
import { parseReply } from './reply-text'
import { readLocalFile, send } from './transport'

export interface GetOptions {
  /** Folded into the address; null and absent values are left out. */
  params?: object
  /** Appended as plain name=value pairs; a few company operations ask for it. */
  data?: object
  /** `hideToken`: sent with an empty Authorization header (public views of a shared shop). */
  custom?: { hideToken?: boolean }
}

export interface UploadOptions {
  /** The address of a local file, as camera and album return it. */
  filePath: string
  /** The multipart field. */
  name: string
  formData?: Record<string, string | number>
}

/** Every operation completes with the whole envelope, or rejects with a `RequestFailure`. */
export interface RequestClient {
  get: <Reply = ApiReply>(path: string, options?: GetOptions) => Promise<Reply>
  post: <Reply = ApiReply>(path: string, data?: object) => Promise<Reply>
  put: <Reply = ApiReply>(path: string, data?: object) => Promise<Reply>
  delete: <Reply = ApiReply>(path: string, data?: object) => Promise<Reply>
  upload: <Reply = ApiReply>(path: string, options: UploadOptions) => Promise<Reply>
}

/** The user has been told; `code` tells refusals apart, and is absent when there was no answer. */
export class RequestFailure extends Reported {
  override name = 'RequestFailure'

  constructor(readonly reply?: ApiReply, options?: ErrorOptions) {
    super(reply?.msg || 'No answer', options)
  }

  get code() {
    return this.reply?.code
  }
}

export interface Session {
  token: string
  clearStorage: () => void
}

interface ClientSettings {
  baseUrl: string
  /** Read for each request, so that a sign-in takes effect on the next one. */
  session: () => Session
  /** What the edition sends beside the common headers. */
  headers?: () => Record<string, string>
}

interface Exchange {
  method: string
  path: string
  data?: unknown
  file?: UploadOptions
  hideToken?: boolean
}

async function formOf({ filePath, name, formData = {} }: UploadOptions) {
  const form = new FormData()
  Object.entries(formData).forEach(([field, value]) => form.append(field, String(value)))
  const file = await readLocalFile(filePath)
  form.append(name, file, file.name)
  return form
}

export function createClient({ baseUrl, session, headers }: ClientSettings): RequestClient {
  let ending = false

  async function exchange<Reply>({ method, path, data, file, hideToken }: Exchange): Promise<Reply> {
    const token = hideToken ? '' : session().token
    const address = baseUrl + path
    logRequest(address, { method, data: data ?? file?.formData })

    let text: string
    try {
      text = await send(address, {
        method,
        body: file ? await formOf(file) : JSON.stringify(data),
        headers: {
          ...(data !== undefined && { 'Content-Type': 'application/json' }),
          ...headers?.(),
          Authorization: token && `Bearer ${token}`,
          plat_source: 'APP',
          app_version: installedVersion(),
        },
      })
    }
    catch (cause) {
      logFailure(address, cause)
      toast('请检查网络连接')
      throw new RequestFailure(undefined, { cause })
    }

    const reply = parseReply(text)
    logReply(address, reply)
    if (reply?.code === ReplyCode.success)
      return reply as Reply

    console.log('返回异常结果处理-', reply?.code)
    report(reply, token)
    throw new RequestFailure(reply)
  }

  function report(reply: ApiReply | undefined, token: string) {
    const message = reply?.msg || ''
    switch (reply?.code) {
      case ReplyCode.unauthorized:
      case ReplyCode.sessionEnded:
        // An answer to another session, or to none, must not end the present one.
        if (token !== session().token)
          return
        if (message && reply.code === ReplyCode.unauthorized)
          toast(message, { blocking: true })
        endSession(message)
        return
      case ReplyCode.addressBlocked:
        return toast(message || 'IP封禁，请稍候再试', { blocking: true })
      case ReplyCode.noPermission:
      case ReplyCode.shopAuthorisationExpired:
      case ReplyCode.noPublishingPermission:
        return console.error('没有权限')
      case ReplyCode.upgrading:
        return toast('系统升级中，请稍后再试')
      default:
        toast(message || '系统错误，请稍后再试')
    }
  }

  /**
   * The session goes once the sign-in screen stands, and with it every screen of the old one,
   * so that the next user can't go back to them. Of several answers the first leads there.
   */
  async function endSession(notify: string) {
    if (ending)
      return
    ending = true
    try {
      await relaunch('/pages/common/login/index', { notifyShow: 'yes', notify })
      session().clearStorage()
    }
    catch (error) {
      console.error('The sign-in screen did not open:', error)
    }
    ending = false
  }

  const withData = (method: string) => <Reply>(path: string, data?: unknown) => exchange<Reply>({ method, path, data })

  return {
    get: (path, { params, data, custom } = {}) =>
      exchange({ method: 'GET', path: path + encodeQueryParams(params ?? data ?? {}), hideToken: custom?.hideToken }),
    post: withData('POST'),
    put: withData('PUT'),
    delete: withData('DELETE'),
    upload: (path, file) => exchange({ method: 'POST', path, file }),
  }
}
