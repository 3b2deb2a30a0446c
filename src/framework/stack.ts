import type { Component, InjectionKey } from 'vue'
import type { ChannelEnd } from './channel'
import type { Route } from './routes'
import type { BarButton, RouteRecord } from './routes/record'
import { markRaw, nextTick, reactive, shallowReactive } from 'vue'
import { createChannel } from './channel'
import { call, fail } from './errors'
import { feedback, stopProgress } from './feedback'
import { findRoute, packageOf } from './routes'

type Hook = () => unknown

/** How a user asked to go back: with the bar's arrow, or with the key, the edge swipe or the browser. */
export type BackBy = 'arrow' | 'system'

/** What a screen's title bar shows; the screen may change it at any time. */
export interface Bar {
  title: string
  background: string
  text: 'black' | 'white'
  buttons: BarButton[]
  search?: { placeholder: string, value: string }
}

const hookNames = ['load', 'show', 'hide', 'unload', 'pullDown', 'reachBottom', 'barButton', 'barSearch'] as const
export type HookName = typeof hookNames[number]

export interface Screen {
  readonly id: number
  readonly route: Route
  readonly record: RouteRecord
  readonly query: Record<string, unknown>
  readonly component: Component
  readonly bar: Bar
  /** Whose colours it wears. */
  look: 'store' | 'company'
  /** The line to the screen that opened this one. */
  readonly opener: ChannelEnd
  readonly hooks: Record<HookName, ((...args: any[]) => unknown)[]>
  /** What the screen offers to the one above it. */
  readonly methods: Record<string, (...args: any[]) => unknown>
  /** Closes open drawers and dialogs, newest last; a user's back begins with them. */
  readonly popups: Hook[]
  /** Calls that hold a user's back until they have ended. */
  held: number
  /** Answers true to hold a user's back. */
  guard?: (by: BackBy) => unknown
  loaded: boolean
  shown: boolean
  gone: boolean
  /** Set while the screen still shows its last toast: leaves at once. */
  leaveNow?: Hook
  /** How it slides in over the one beneath. */
  entering?: 'up' | 'left'
  /** A back has closed it. */
  closedByBack?: boolean
  /** Where the bar and, above all else on the screen, its popups are put. */
  readonly barPlace: HTMLElement
  readonly popupPlace: HTMLElement
  scroller?: HTMLElement
  scrollTop: number
}

export interface FrameworkSettings {
  /** The loaders of a package's screens by file path. */
  screens: Record<string, () => Promise<Record<string, () => Promise<unknown>>>>
  /** Tells users apart: kept tab screens are built anew for another one. */
  identity: () => string
  leaveApp: Hook
}

export interface OpenOptions {
  /** Slides in from the bottom. */
  rise?: boolean
}

export const screenKey: InjectionKey<Screen> = Symbol('screen')

/** All living screens in the order they came: the stack and the kept tab screens. */
export const living = shallowReactive<Screen[]>([])
const stack = shallowReactive<Screen[]>([])
/** While a navigation is under way, touches wait. */
export const navigation = shallowReactive({ moving: false })

const components = new Map<Route, Component>()

let settings: FrameworkSettings
let underWay: Promise<unknown> | undefined
let tabsBelongTo = ''
let lastId = 0

export const topScreen = () => stack.at(-1)
export const screenBelow = (screen: Screen) => stack[stack.indexOf(screen) - 1] as Screen | undefined
export const isVisible = (screen: Screen) => screen === topScreen() || (!!topScreen()?.entering && screen === stack.at(-2))

/** Begins with an empty stack. */
export function startStack(given: FrameworkSettings) {
  settings = given
  components.clear()
  stack.length = 0
  close([...living])
  underWay = undefined
  navigation.moving = false
}

export const runHooks = (screen: Screen, name: HookName, ...args: unknown[]) =>
  Promise.all(screen.hooks[name].map(hook => call(hook, ...args)))

function show(screen: Screen | undefined) {
  if (!screen || screen.shown || screen !== topScreen())
    return
  screen.shown = true
  runHooks(screen, 'show')
  // It was covered before it could leave.
  screen.leaveNow?.()
}

/** The phone was put away, and colleagues may have changed what is in sight. */
export async function showAgain() {
  const screen = topScreen()
  if (screen?.shown)
    await runHooks(screen, 'show', true)
}

function hide(screen: Screen | undefined) {
  if (!screen?.shown)
    return
  screen.shown = false
  runHooks(screen, 'hide')
}

/** Ends screens that have left the stack, the newest first. */
function close(screens: Screen[]) {
  for (const screen of screens.reverse()) {
    screen.shown = false
    screen.gone = true
    living.splice(living.indexOf(screen), 1)
    runHooks(screen, 'unload')
  }
}

/**
 * What the opened screen reads: numbers and flags as text, records as JSON would copy them,
 * nothing for null and absent values.
 */
function handOver(query: object): Record<string, unknown> {
  return Object.fromEntries(Object.entries(query)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([name, value]) => [name, typeof value === 'object' ? JSON.parse(JSON.stringify(value)) : String(value)]))
}

const fileOf = (route: Route) => `/src${route}.vue`

/** The route table also holds screens that are still to come. */
export const isBuilt = async (route: Route) => fileOf(route) in await settings.screens[packageOf(route)]()

/** Once loaded, a screen opens without a pause in which the browser would draw the one before. */
async function loadScreen(route: Route): Promise<Component> {
  const loaded = components.get(route)
  if (loaded)
    return loaded
  const screens = await settings.screens[packageOf(route)]()
  const load = screens[fileOf(route)] ?? (() => import('./components/UnbuiltScreen.vue'))
  const component = markRaw(((await load()) as { default: Component }).default)
  components.set(route, component)
  return component
}

/** Never rejects: what is missing says so when it is opened. */
export const prepare = (route: Route) => Promise.all([findRoute(route), loadScreen(route)]).catch(() => {})

const idle = () => new Promise(resolve => 'requestIdleCallback' in window ? requestIdleCallback(resolve) : setTimeout(resolve, 200))

/** Loads what the user will probably open next, while they look and the phone has nothing else to do: the first tap then finds it there. */
export async function loadAhead(routes: readonly Route[]) {
  // While developing, files are made when they are asked for.
  if (!import.meta.env.PROD)
    return
  await new Promise(resolve => setTimeout(resolve, 1000))
  for (const route of routes) {
    await idle()
    await prepare(route)
  }
}

/** White on white couldn't be read. */
export const barColour = (text: Bar['text']) => text === 'white' ? 'var(--color-accent)' : '#FFFFFF'

async function build(route: Route, query: object = {}): Promise<[Screen, ChannelEnd]> {
  const record = await findRoute(route)
  const component = await loadScreen(route)
  const [opened, opener] = createChannel()
  const { title = '', text = 'black', background = barColour(text), buttons = [], search } = record
  const screen: Screen = shallowReactive({
    id: ++lastId,
    route,
    record,
    query: handOver(query),
    component,
    bar: reactive({ title, background, text, buttons, search: search && { ...search, value: '' } }),
    look: route.includes('company') ? 'company' : 'store',
    opener,
    hooks: Object.fromEntries(hookNames.map(name => [name, []])) as unknown as Screen['hooks'],
    methods: {},
    popups: [],
    held: 0,
    loaded: false,
    shown: false,
    gone: false,
    barPlace: document.createElement('header'),
    popupPlace: document.createElement('div'),
    scrollTop: 0,
  })
  return [screen, opened]
}

/** Navigations take their turn; the next may begin once the new screen stands, in its load handler at the earliest. */
async function inTurn<Result>(steps: () => Promise<Result>): Promise<Result> {
  // Of several that wait, the first to wake takes the turn.
  while (navigation.moving)
    await arrival()
  navigation.moving = true
  const run = steps()
  underWay = run
  try {
    return await run
  }
  finally {
    if (underWay === run)
      arrive()
  }
}

/** The end of the navigation under way; another may have begun by then. */
export const arrival = async () => underWay?.catch(() => {})

function arrive() {
  underWay = undefined
  navigation.moving = false
}

/** Mounts a new top screen and tells it that it has been loaded and shown. */
async function enter(screen: Screen) {
  living.push(screen)
  await nextTick()
  arrive()
  screen.loaded = true
  runHooks(screen, 'load')
  show(screen)
}

const isTab = (screen: Screen) => screen.record.tab !== undefined

function refuseTab(screen: Screen) {
  if (isTab(screen))
    throw new Error(`Only switchTab and relaunch lead to ${screen.route}`)
}

/** Resolves with the line to the opened screen once its load handlers have been called. */
export function open(route: Route, query?: object, options?: OpenOptions): Promise<ChannelEnd> {
  return inTurn(async () => {
    const [screen, opened] = await build(route, query)
    refuseTab(screen)
    screen.entering = options?.rise ? 'up' : 'left'
    hide(topScreen())
    stack.push(screen)
    await enter(screen)
    return opened
  })
}

/** Replaces the top screen. */
export function redirect(route: Route, query?: object): Promise<void> {
  return inTurn(async () => {
    const [screen] = await build(route, query)
    refuseTab(screen)
    const replaced = stack.splice(-1, 1, screen)
    close(replaced)
    await enter(screen)
  })
}

/** Closes every screen, the kept tab screens too. */
export function relaunch(route: Route, query?: object): Promise<void> {
  return inTurn(async () => {
    const [screen] = await build(route, query)
    stack.splice(0, stack.length, screen)
    tabsBelongTo = settings.identity()
    close([...living])
    await enter(screen)
  })
}

/** Closes all screens but the tab screens, which stay as they were left. */
export function switchTab(route: Route): Promise<void> {
  return inTurn(async () => {
    const user = settings.identity()
    const kept = user === tabsBelongTo ? living.find(screen => screen.route === route && isTab(screen)) : undefined
    const screen = kept ?? (await build(route))[0]
    if (!isTab(screen))
      throw new Error(`Not a tab screen: ${route}`)
    if (topScreen() !== screen)
      hide(topScreen())
    stack.splice(0, stack.length, screen)
    close(living.filter(other => !isTab(other) || user !== tabsBelongTo))
    tabsBelongTo = user
    if (!kept)
      return enter(screen)
    arrive()
    show(screen)
  })
}

/**
 * Closes the top screens, as many as there are above the bottom one. The screen beneath has been shown
 * when this returns, so that it hears an event sent next.
 */
export function back(count = 1) {
  const closed = stack.splice(Math.max(1, stack.length - count))
  if (closed.length)
    closed.at(-1)!.closedByBack = true
  close(closed)
  show(topScreen())
}

let isUnseen = false

/** What `begin` starts to save holds no back: the user sees nothing of it, and their tap would just be lost. */
export function saveUnseen<Result>(begin: () => Result): Result {
  isUnseen = true
  try {
    return begin()
  }
  finally {
    isUnseen = false
  }
}

/** A user's back waits until the call has ended: if it is refused, the form must still be there. */
export async function holdBack<Result>(call: (screen: Screen) => Promise<Result>): Promise<Result> {
  const screen = topScreen()!
  if (isUnseen)
    return call(screen)
  screen.held++
  try {
    return await call(screen)
  }
  finally {
    screen.held--
  }
}

/** A guard that fails holds nobody. */
async function holds(screen: Screen, by: BackBy) {
  try {
    return await screen.guard?.(by)
  }
  catch (error) {
    fail(error)
    return false
  }
}

/** A user's back closes what is open on the screen, asks the screen's guard and then goes. */
export async function userBack(by: BackBy) {
  if (feedback.sheet)
    return feedback.sheet.answer(undefined)
  if (feedback.modals.length)
    return feedback.modals[0].answer(undefined)
  if (feedback.progress)
    return stopProgress()

  const screen = topScreen()
  // Who waits for a result must still be where it arrives.
  if (!screen || navigation.moving || feedback.waits.length || screen.held)
    return
  const closePopup = screen.popups.at(-1)
  if (closePopup)
    return closePopup()
  if (screen.leaveNow)
    return screen.leaveNow()
  if (await holds(screen, by) || screen !== topScreen())
    return
  if (stack.length === 1 || screen.record.quit)
    settings.leaveApp()
  else
    back()
}
