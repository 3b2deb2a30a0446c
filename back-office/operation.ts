import type { Reply } from './reply'
import type { CompanyTables, StoreTables } from './table'
import type { CompanyUserInfo, StoreUserInfo } from '@/records/account'
import type { Id } from '@/records/reply'

interface Editions {
  store: { tables: StoreTables, user: StoreUserInfo }
  company: { tables: CompanyTables, user: CompanyUserInfo }
}

export type Edition = keyof Editions
export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

/** What left the back office towards a person. */
export interface Departure {
  kind: 'sms' | 'wechat' | 'label'
  text: string
  at: number
}

/** One call of the app, as an operation sees it. */
export interface Call<E extends Edition = Edition> {
  edition: E
  /** The named parts of the path, such as `machineId` of "/erp/machine/:machineId". */
  params: Record<string, string>
  query: Record<string, string>
  /** The record that the app sent; a form's files are `File`s. */
  body: any
  /** Whoever is signed in. An operation that reads it, or `own`, refuses everybody else. */
  readonly user: Editions[E]['user']
  /** The tables as the user's tenant sees them; rows inserted here belong to it. */
  readonly own: Editions[E]['tables']
  /** The tables with the rows of every tenant. */
  all: Editions[E]['tables']
  /** Those of both editions: who opens a shared shop doesn't say which it is of. */
  editions: { [Name in Edition]: Editions[Name]['tables'] }
  /** Starts a session and returns its token. */
  signIn: (userId: Id) => string
  /** The same in the name of the tenant's owner: what others do outside the app is booked there. */
  for: (tenantId: Id) => Call<E>
  signOut: () => void
  depart: (kind: Departure['kind'], text: string) => void
}

/** The operations of a domain: `{ 'GET /erp/machine/:machineId': ({ own, params }) => ok(own.machines.get(params.machineId)) }`. */
export type Operations<E extends Edition = Edition> = Record<`${Method} /${string}`, (call: Call<E>) => Reply | Promise<Reply>>
