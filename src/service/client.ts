import type { ApiReply, PagedReply } from '@/records/reply'
import { relaunch, Reported, toast } from '@/framework'
import { installedVersion } from '@/platform/runtime'
import { ReplyCode } from '@/records/reply'
import { forbidden, RequestFailure } from './failure'
import { logFailure, logReply, logRequest } from './log'
import { encodeQueryParams } from './query'
import { parseReply } from './reply-text'
import { sendSave } from './saves'
import { readLocalFile, send } from './transport'

export interface GetOptions {
  /** Folded into the address; null and absent values are left out. */
  params?: object
  /** Appended as plain name=value pairs; a few company operations ask for it. */
  data?: object
  /** `hideToken`: sent with an empty Authorization header (public views of a shared shop). */
  custom?: { hideToken?: boolean }
}

export interface QuestionOptions extends GetOptions {
  /** Asked by POST. */
  body?: object
}

/** For what would happen twice if it were sent twice. */
export interface SaveOptions {
  /** Where the user sees whether it was done, such as "库存". */
  seenIn?: string
  /** What to tell a user who has nowhere to look. */
  ifLost?: string
  /** What tells the entry where several screens can save it. Otherwise each form is an entry of its own. */
  entry?: string
  /** Its caller remembers what wasn't answered, longer than a screen lasts, and asks by `confirmRepeat`. */
  remembered?: boolean
  /** Refusals of which the caller tells the user. */
  handles?: ReplyCode[]
}

export interface UploadOptions {
  /** The address of a local file, as camera and album return it. */
  filePath: string
  /** The multipart field. */
  name: string
  formData?: Record<string, string | number>
}

/** Where null is an answer, the type of the reply says so; otherwise `list`, `page`, `record` and `figures` ask. */
type Whole<Reply> = Reply extends { rows: unknown } ? 'rows may be missing' : Reply extends { data: infer Data } ? null extends Data ? Reply : 'data may be null' : Reply

/** Every operation completes with the whole envelope, or rejects with a `RequestFailure`. */
export interface RequestClient {
  get: <Reply = ApiReply>(path: string, options?: GetOptions) => Promise<Whole<Reply>>
  /** A question that takes a body. */
  ask: <Reply = ApiReply>(path: string, body?: object) => Promise<Whole<Reply>>
  /** `data` holds all rows, also where the back office calls them `rows`; without any, none. */
  list: <Row>(path: string, options?: QuestionOptions) => Promise<ApiReply<Row[]>>
  /** Some of the rows, and what the back office tells of all; `page<Row, unknown>` where it doesn't count them. */
  page: <Row, Besides = { total: number }>(path: string, options?: QuestionOptions) => Promise<PagedReply<Row> & Besides>
  /** `data` holds what was asked for. Where it doesn't, the load has failed. */
  record: <Data>(path: string, options?: QuestionOptions) => Promise<ApiReply<Data>>
  /** What many records come to. Where there are none, any figure may be missing. */
  figures: <Figures>(path: string, options?: QuestionOptions) => Promise<ApiReply<Partial<Figures>>>

  /** These three save something: a user's back waits for the answer, and a lost one is no failure. */
  post: <Reply = ApiReply>(path: string, data?: object, options?: SaveOptions) => Promise<Whole<Reply>>
  put: <Reply = ApiReply>(path: string, data?: object, options?: SaveOptions) => Promise<Whole<Reply>>
  delete: <Reply = ApiReply>(path: string, data?: object) => Promise<Whole<Reply>>
  /** The same for the few that the back office takes by GET. */
  saveByGet: <Reply = ApiReply>(path: string, params?: object) => Promise<Whole<Reply>>

  upload: <Reply = ApiReply>(path: string, options: UploadOptions) => Promise<Reply>
}

export interface Session {
  token: string
  /** Whose it is, once that is known. */
  user?: string
  clearStorage: () => void
}

interface ClientSettings {
  baseUrl: string
  /** Read for each request, so that a sign-in takes effect on the next one. */
  session: () => Session
  /** What the edition sends beside the common headers. */
  headers?: () => Record<string, string>
}

type Asker = Pick<Session, 'token' | 'user'>

interface Exchange {
  method: string
  path: string
  data?: object
  file?: UploadOptions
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

  /**
   * The reply, whatever it says, or undefined when it can't be read. Rejects when there is none.
   * Once somebody else is signed in, it rejects quietly: what its caller does next would be done in their name.
   */
  async function exchange(question: Exchange, { token, user }: Asker): Promise<ApiReply | undefined> {
    const isForUs = () => !token || token === session().token || (user !== undefined && user === session().user)
    const reply = await transfer(question, token).catch((cause) => {
      throw isForUs() ? cause : new Reported('Of another user', { cause })
    })
    if (isForUs())
      return reply
    // A success would pass for a record that doesn't exist.
    throw reply?.code === ReplyCode.success ? new Reported('Of another user') : new RequestFailure(reply)
  }

  async function transfer({ method, path, data, file }: Exchange, token: string): Promise<ApiReply | undefined> {
    const address = baseUrl + path
    logRequest(address, { method, data: data ?? file?.formData })
    try {
      const reply = parseReply(await send(address, {
        method,
        body: file ? await formOf(file) : JSON.stringify(data),
        headers: {
          ...(data !== undefined && { 'Content-Type': 'application/json' }),
          ...headers?.(),
          Authorization: token && `Bearer ${token}`,
          plat_source: 'APP',
          app_version: installedVersion(),
        },
      }))
      logReply(address, reply)
      return reply
    }
    catch (cause) {
      logFailure(address, cause)
      throw cause
    }
  }

  /** Only a success reaches the caller. Of all else the user is told here, but for what the caller `handles`, or a tap tells. */
  function accept(reply: ApiReply | undefined, token: string, { handles = [], untold = false }: { handles?: readonly ReplyCode[], untold?: boolean } = {}): ApiReply {
    if (reply?.code === ReplyCode.success)
      return reply
    console.log('返回异常结果处理-', reply?.code)
    const failure = new RequestFailure(reply)
    if (handles.includes(failure.code!)) {
      console.error('没有权限')
      failure.untold = untold
    }
    else {
      report(failure, token)
    }
    throw failure
  }

  async function ask({ hideToken, ...question }: Exchange & { hideToken?: boolean }) {
    const { token, user } = hideToken ? { token: '' } : session()
    const reply = await exchange(question, { token, user }).catch((cause) => {
      if (cause instanceof Reported)
        throw cause
      toast('请检查网络连接')
      throw new RequestFailure(undefined, { cause })
    })
    // A screen simply lacks what its user may not see; a file that isn't taken is told of.
    return accept(reply, token, question.file ? {} : { handles: forbidden, untold: true })
  }

  async function save(change: Exchange, options?: SaveOptions) {
    const { token, user } = session()
    const reply = await sendSave({ operation: `${change.method} ${change.path}`, body: change.data, ...options }, () => exchange(change, { token, user }))
    return accept(reply, token, options)
  }

  function report({ code, message, reply }: RequestFailure, token: string) {
    const said = reply?.msg || ''
    switch (code) {
      case ReplyCode.unauthorized:
      case ReplyCode.sessionEnded:
        // Without a session there is none to end.
        if (!token)
          return toast(said || '请登录后继续')
        // An answer to another session must not end the present one.
        if (token !== session().token)
          return
        if (said && code === ReplyCode.unauthorized)
          toast(said, { blocking: true })
        endSession(said)
        return
      case ReplyCode.addressBlocked:
        return toast(message, { blocking: true })
      default:
        toast(message)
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

  const question = (path: string, { params, data, body, custom }: QuestionOptions = {}) => ask({
    method: body ? 'POST' : 'GET',
    path: path + encodeQueryParams(params ?? data ?? {}),
    data: body,
    hideToken: custom?.hideToken,
  })

  const client: Record<keyof RequestClient, (path: string, ...rest: any[]) => Promise<ApiReply>> = {
    get: question,
    ask: (path, body = {}) => question(path, { body }),
    async list(path, options) {
      const { rows, ...reply } = await question(path, options) as ApiReply & { rows?: unknown[] }
      return { ...reply, data: reply.data ?? rows ?? [] }
    },
    async page(path, options) {
      const reply = await question(path, options) as ApiReply & { rows?: unknown[] }
      return { ...reply, rows: reply.rows ?? [] }
    },
    async record(path, options) {
      const reply = await question(path, options)
      if (reply.data !== null && reply.data !== undefined)
        return reply
      const failure = new RequestFailure(reply)
      toast(failure.message)
      throw failure
    },
    async figures(path, options) {
      const reply = await question(path, options)
      return { ...reply, data: reply.data ?? {} }
    },
    post: (path, data, options) => save({ method: 'POST', path, data }, options),
    put: (path, data, options) => save({ method: 'PUT', path, data }, options),
    delete: (path, data) => save({ method: 'DELETE', path, data }),
    saveByGet: (path, params = {}) => save({ method: 'GET', path: path + encodeQueryParams(params) }),
    upload: (path, file) => ask({ method: 'POST', path, file }),
  }
  return client as RequestClient
}
