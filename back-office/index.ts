import type { Call, Departure, Edition, Method, Operations } from './operation'
import type { Reply } from './reply'
import type { CompanyTables, StoreTables } from './table'
import type { Id } from '@/records/reply'
import { Hono } from 'hono'
import { ReplyCode } from '@/records/reply'
import { fileAt } from './modules/files'
import { Refusal, refuse } from './reply'

/** One call as it came in. */
export interface Asked {
  edition: Edition
  method: Method
  /** Without the edition's prefix. */
  path: string
  query: Record<string, string>
  headers: Record<string, string>
  body: any
}

/** `usual` asks the operation itself. */
export type Answer = Reply | ((usual: () => Promise<Reply>, asked: Asked) => Reply | Promise<Reply>)

export interface BackOffice {
  fetch: (request: Request) => Promise<Response>
  /** Newest last. */
  requests: Asked[]
  /** Newest last. */
  departures: Departure[]
  store: StoreTables
  company: CompanyTables
  /**
   * Answers an operation of both editions in its place, until the returned function is called.
   * `refuse` refuses as everywhere; any other error is a lost connection.
   */
  answer: (method: Method, path: string, answer: Answer) => () => void
  /** Lets every session expire. */
  endSessions: () => void
}

const editions = ['store', 'company'] as const
const prefixes: Record<Edition, string> = { store: '/lite-api', company: '/web-api' }

type Files<Part> = Record<string, Partial<Record<Edition | 'both', Part>>>

const domains: Files<Operations> = import.meta.glob('./modules/*.ts', { eager: true })
const samples: Files<() => object> = import.meta.glob('./data/*.ts', { eager: true })

function partsOf<Part>(files: Files<Part>, edition: Edition) {
  return Object.values(files).flatMap(file => [file.both, file[edition]]).filter(part => part !== undefined)
}

/** Of two files that claim one name, one would hide the other. */
function merge(parts: object[]) {
  const names = parts.flatMap(Object.keys)
  const twice = names.find((name, at) => names.indexOf(name) !== at)
  if (twice)
    throw new Error(`Two files of the back office have "${twice}".`)
  return Object.assign({}, ...parts)
}

async function readBody(request: Request) {
  const type = request.headers.get('content-type') ?? ''
  if (type.startsWith('multipart/form-data'))
    return Object.fromEntries(await request.formData())
  const text = await request.text()
  return type.startsWith('application/json') && text ? JSON.parse(text) : text
}

async function settle(operation: () => Reply | Promise<Reply>) {
  try {
    return Response.json(await operation())
  }
  catch (error) {
    if (error instanceof Refusal)
      return Response.json({ code: error.code, msg: error.message })
    throw error
  }
}

const namesOf = new Map<() => object, string[]>()

/** A file's samples are made when one of its tables is first asked for. */
function tablesOf(edition: Edition): any {
  const tables = {}
  for (const create of partsOf(samples, edition)) {
    let made: any
    if (!namesOf.has(create))
      namesOf.set(create, Object.keys(made = create()))
    for (const name of namesOf.get(create)!)
      Object.defineProperty(tables, name, { enumerable: true, get: () => (made ??= create())[name] })
  }
  return tables
}

export function createBackOffice(): BackOffice {
  const tables: { store: StoreTables, company: CompanyTables } = { store: tablesOf('store'), company: tablesOf('company') }
  const requests: Asked[] = []
  const departures: Departure[] = []
  const answers = new Map<string, Answer>()
  const sessions = new Map<string, { edition: Edition, userId: Id }>()

  function callOf(asked: Asked, params: Record<string, string>, owned?: Id): Call {
    const { edition, query, body, headers } = asked
    const token = headers.authorization?.replace('Bearer ', '')
    return {
      edition,
      params,
      query,
      body,
      all: tables[edition],
      editions: tables,
      get user() {
        if (owned)
          return tables[edition].users.get({ tenantId: owned } as object)
        if (!token)
          refuse('请先登录')
        const session = sessions.get(token)
        const user = session?.edition === edition && tables[edition].users.find(session.userId)
        return user || refuse('登录状态已过期，请重新登录', ReplyCode.unauthorized)
      },
      get own() {
        const { tenantId } = this.user
        return new Proxy({}, { get: (_, name: string) => (tables[edition] as any)[name].of(tenantId) }) as any
      },
      for: tenantId => callOf(asked, params, tenantId),
      signIn(userId) {
        const started = crypto.randomUUID()
        sessions.set(started, { edition, userId })
        return started
      },
      signOut: () => void sessions.delete(token),
      depart: (kind, text) => void departures.push({ kind, text, at: Date.now() }),
    }
  }

  const app = new Hono<{ Bindings: Asked }>()
  for (const edition of editions) {
    const operations = Object.entries<Operations['GET /']>(merge(partsOf(domains, edition)))
    // "/user/getInfo" has to be asked before "/user/:userId".
    operations.sort(([one], [other]) => one.split(':').length - other.split(':').length)
    for (const [name, operation] of operations) {
      const [method, path] = name.split(' ')
      app.on(method, prefixes[edition] + path, c => settle(() => operation(callOf(c.env, c.req.param()))))
    }
  }
  app.notFound(c => c.json({ code: ReplyCode.failed, msg: `演示后台还没有此接口：${c.env.method} ${c.env.path}` }))
  app.onError((error, c) => {
    console.error(error)
    return c.json({ code: ReplyCode.failed, msg: `演示后台出错：${error.message}` })
  })

  return {
    ...tables,
    requests,
    departures,
    async fetch(request) {
      const { pathname, searchParams } = new URL(request.url)
      const edition = editions.find(name => pathname.startsWith(`${prefixes[name]}/`))
      if (!edition) {
        const file = fileAt(pathname)
        if (file)
          return new Response(file, { headers: { 'content-type': file.type, 'content-disposition': `inline; filename*=UTF-8''${encodeURIComponent(file.name)}` } })
        return pathname === '/demo/departures' ? Response.json(departures) : new Response(null, { status: 404 })
      }

      const asked: Asked = {
        edition,
        method: request.method as Method,
        path: pathname.slice(prefixes[edition].length),
        query: Object.fromEntries(searchParams),
        headers: Object.fromEntries(request.headers),
        body: await readBody(request),
      }
      requests.push(asked)
      const usual = async () => app.fetch(request, asked)
      const answer = answers.get(`${asked.method} ${asked.path}`)
      if (!answer)
        return usual()
      return settle(() => typeof answer === 'function' ? answer(async () => (await usual()).json(), asked) : answer)
    },
    answer(method, path, answer) {
      const name = `${method} ${path}`
      answers.set(name, answer)
      return () => void answers.delete(name)
    },
    endSessions: () => sessions.clear(),
  }
}
