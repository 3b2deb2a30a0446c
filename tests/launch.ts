import type { Locator, LocatorSelectors } from 'vitest/browser'
import type { Component } from 'vue'
import type { BackOffice } from '#back-office/index'
import type { Route } from '@/framework'
import type { FrameworkSettings } from '@/framework/stack'
import { createPinia } from 'pinia'
import { expect, onTestFinished, vi } from 'vitest'
import { locators, page } from 'vitest/browser'
import { createBackOffice } from '#back-office/index'
import { startApp } from '@/app'
import { doubleTap } from '@/framework/double-tap'
import { findRoute } from '@/framework/routes'
import { stay } from '@/framework/screen'
import { navigation, open, relaunch, switchTab } from '@/framework/stack'
import { startFrame } from '@/framework/start'
import { protectedStorage } from '@/platform/protected-storage'
import { resetStandIn } from '@/platform/stand-in'
import { patience, useTransport } from '@/service/transport'
import { strict } from './strict'

declare module 'vitest/browser' {
  interface LocatorSelectors {
    /** Leaves out what lies on a screen beneath. */
    seen: () => Locator
  }
}
locators.extend({ seen: () => 'visible=true' })

// Tests tap and read faster than people.
doubleTap.within = 0
stay.most = 300
// What one test leaves unanswered must not end in the midst of another.
patience.most = 600_000

/** Finds only what a person sees. */
export const screen: Pick<LocatorSelectors, 'getByText' | 'getByRole' | 'getByPlaceholder' | 'getByLabelText' | 'getByAltText' | 'getByTitle'> = {
  getByText: (...args) => page.getByText(...args).seen(),
  getByRole: (...args) => page.getByRole(...args).seen(),
  getByPlaceholder: (...args) => page.getByPlaceholder(...args).seen(),
  getByLabelText: (...args) => page.getByLabelText(...args).seen(),
  getByAltText: (...args) => page.getByAltText(...args).seen(),
  getByTitle: (...args) => page.getByTitle(...args).seen(),
}

/** The toast says this. */
export const told = (text: string) => expect.element(screen.getByRole('alert')).toHaveTextContent(text)

/** A person can read this. */
export const shown = (text: string | RegExp) => expect.element(screen.getByText(text).first()).toBeVisible()

/** Presses what says just this: a button, a row or a chip, and of several the one on top. */
export const tap = (text: string | RegExp) => screen.getByText(text, { exact: true }).last().click()

/** The phone is put away and taken up again. */
export function comeBack() {
  const hidden = vi.spyOn(document, 'hidden', 'get')
  for (const away of [true, false]) {
    hidden.mockReturnValue(away)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  hidden.mockRestore()
}

/** In tests, Vant gives the fields of a form one id, and their labels lead to the first. */
export const fieldOf = (label: string) => page.elementLocator(screen.getByText(label, { exact: true }).element().closest('.van-field')!.querySelector('input, textarea')!)

export const accounts = {
  administrator: { edition: 'store', username: '13800138000' },
  clerk: { edition: 'store', username: '13800138001' },
  /** Of a store that still owes its deposit for co-selling. */
  newStore: { edition: 'store', username: '13800138002' },
  company: { edition: 'company', username: 'demo' },
  /** Sees only what they hold; the next two, what they purchased and sold. */
  companyClerk: { edition: 'company', username: 'demo2' },
  companyBuyer: { edition: 'company', username: 'demo3' },
  companySeller: { edition: 'company', username: 'demo4' },
  /** Of a company with a shop on the marketplace. */
  marketCompany: { edition: 'company', username: 'demo5' },
  /** Of a company that neither inspects nor repairs, and has its contract for co-selling to sign. */
  smallCompany: { edition: 'company', username: 'demo6' },
} as const

export type Account = keyof typeof accounts

async function signIn(backOffice: BackOffice, account: Account) {
  const { edition, username } = accounts[account]
  const path = edition === 'store' ? '/lite-api/auth/login' : '/web-api/auth/login'
  const reply = await backOffice.fetch(new Request(new URL(path, location.href), {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ username, password: '123456' }),
  }))
  return (await reply.json()).data.access_token as string
}

/** On the sign-in screen, as a person does. */
export async function signInByHand(account: Account) {
  await screen.getByPlaceholder('请输入手机号').fill(accounts[account].username)
  await screen.getByPlaceholder('请输入密码').fill('123456')
  await screen.getByText('登录', { exact: true }).click()
  await screen.getByText('同意并登录').click()
}

let stop: (() => void) | undefined

/** Somebody else at the same stock: `await colleague(backOffice, 'administrator')('/erp/…', body)`. Without a body they only read. */
export const colleague = (backOffice: BackOffice, account: Account) => async (path: string, body?: object, method = body ? 'POST' : 'GET') => {
  const { edition } = accounts[account]
  const Authorization = `Bearer ${await signIn(backOffice, account)}`
  const reply = await backOffice.fetch(new Request(new URL(`/${edition === 'store' ? 'lite' : 'web'}-api${path}`, location.href), {
    method,
    headers: { 'Content-Type': 'application/json', Authorization },
    body: body && JSON.stringify(body),
  }))
  return reply.json()
}

/** An empty page before a back office. What ends the last start ends its conversations, too. */
function prepare(backOffice: BackOffice, pass = (reply: Promise<Response>) => reply) {
  stop?.()
  document.body.innerHTML = '<div id="app"></div>'
  let running = true
  useTransport(async (address, init) => {
    const reply = await pass(backOffice.fetch(new Request(address, init)))
    return running ? reply : new Promise(() => {})
  })
  return (stopApp: () => void) => {
    stop = () => {
      running = false
      stopApp()
    }
  }
}

async function start(backOffice: BackOffice, { replies, sparse = false }: LaunchOptions = {}) {
  let hasLanded = false
  strict.sparse = false
  const endWith = prepare(backOffice, reply => hasLanded && replies ? replies(reply) : reply)
  endWith(await startApp(document.querySelector('#app')!))
  await landed()
  hasLanded = true
  strict.sparse = sparse
}

interface LaunchOptions {
  /** Whose session the phone holds; without one the app shows its sign-in screen. */
  as?: Account
  /** Opened above the screen on which the user lands. */
  open?: Route
  query?: object
  /** What earlier visits have left on the phone. */
  kept?: Record<string, object>
  /** Prepares the back office before the app starts. */
  before?: (backOffice: BackOffice) => void
  /** What becomes of each reply once the user has landed. */
  replies?: (usual: Promise<Response>) => Promise<Response>
  /** From then on, every second row has only what its type promises. */
  sparse?: boolean
}

/** Starts the real app on a phone of its own: fresh storage, page stack, stores and back office. */
export async function launch(options: LaunchOptions = {}) {
  const { as, open: route, query, kept = {}, before } = options
  localStorage.clear()
  protectedStorage.clear()
  resetStandIn()

  const backOffice = createBackOffice()
  // It would lie over the home.
  for (const { popUps } of [backOffice.store, backOffice.company])
    popUps.remove(() => true)
  if (as)
    localStorage.setItem(`${accounts[as].edition}-token`, JSON.stringify(await signIn(backOffice, as)))
  for (const [key, value] of Object.entries(kept))
    localStorage.setItem(key, JSON.stringify(value))
  backOffice.requests.length = 0
  before?.(backOffice)

  await start(backOffice, options)
  onTestFinished(() => {
    stop?.()
    stop = undefined
  })
  if (route)
    await ((await findRoute(route)).tab === undefined ? open(route, query) : switchTab(route))
  return {
    screen,
    backOffice,
    restart: () => start(backOffice),
    /** Somebody else goes on, with a phone of their own. */
    async handTo(somebody: Account, route: Route) {
      localStorage.clear()
      localStorage.setItem(`${accounts[somebody].edition}-token`, JSON.stringify(await signIn(backOffice, somebody)))
      await start(backOffice)
      await open(route)
    },
  }
}

/** The entry screen has made its choice, or found no way. */
async function landed() {
  const deciding = () => {
    const entry = document.querySelector('[data-route="/pages/common/init/index"]')
    return navigation.moving || (entry && !entry.textContent.includes('刷新重试'))
  }
  while (deciding())
    await new Promise(resolve => setTimeout(resolve, 5))
}

/** Starts the frame with screens of the test's own, each under a route of the table. */
export async function launchScreens(screens: { [route in Route]?: Component }, settings: Partial<FrameworkSettings> = {}) {
  resetStandIn()
  const backOffice = createBackOffice()
  const endWith = prepare(backOffice)
  const loaders = Object.fromEntries(Object.entries(screens).map(([route, component]) =>
    [`/src${route}.vue`, async () => ({ default: component })]))
  const load = async () => loaders

  endWith(startFrame(document.querySelector('#app')!, {
    screens: { 'pages': load, 'pages-store': load, 'pages-company': load },
    identity: () => 'somebody',
    leaveApp: () => {},
    ...settings,
  }, createPinia()))
  onTestFinished(() => stop?.())
  await relaunch(Object.keys(screens)[0] as Route)
  return { backOffice }
}
