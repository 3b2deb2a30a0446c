import type { ChannelEnd } from './channel'
import type { QueryOf, Route, Way, With } from './routes'
import type { BarButton } from './routes/record'
import type { BackBy, HookName, OpenOptions, Screen } from './stack'
import { inject, onScopeDispose, watch } from 'vue'
import { createChannel } from './channel'
import { call } from './errors'
import { toast } from './feedback'
import { findRoute } from './routes'
import * as stack from './stack'

/**
 * Methods that screens offer to the one above them. Each domain adds its own:
 * `declare module '@/framework/screen' { interface ScreenMethods { init: () => void } }`
 */
export interface ScreenMethods {}

const routeAndQuery = (way: Way): [Route, object?] => typeof way === 'string' ? [way] : way

export interface LeaveOptions {
  /** Shown at once. */
  toast?: string
  /** Milliseconds between the toast and the leaving. */
  after?: number
  /** Shown when the screen has gone. */
  toastAfter?: string
  /** Where to; one screen back unless given. */
  back?: number
  redirect?: Way
  relaunch?: Way
  switchTab?: Route
  /** The last step on this screen, the first on the next one. */
  before?: () => unknown
  then?: () => unknown
}

/** Splits an address that came as data, such as a menu's path. Rejects when there is no such screen. */
export async function readAddress(address: string) {
  const [route, query = ''] = address.split(/\?(.*)/s)
  const { tab } = await findRoute(route)
  return { route: route as Route, query: Object.fromEntries(new URLSearchParams(query.replaceAll('+', '%2B'))), isTab: tab !== undefined }
}

async function goOn({ redirect, relaunch, switchTab, back }: LeaveOptions) {
  if (redirect)
    await stack.redirect(...routeAndQuery(redirect))
  else if (relaunch)
    await stack.relaunch(...routeAndQuery(relaunch))
  else if (switchTab)
    await stack.switchTab(switchTab)
  else
    stack.back(back)
}

/** Numbers and flags arrive as text, and null not at all. */
type Received<Query> = { [Name in keyof Query]: Query[Name] extends infer Value ? Value extends number | boolean ? string : Value extends null ? never : Value : never }

function useOwnScreen(): Screen {
  const screen = inject(stack.screenKey, undefined)
  if (!screen)
    throw new Error('Called outside a screen')
  return screen
}

/** The ways for whoever has no screen of its own. */
export const open = stack.open as <To extends Route>(route: To, ...more: With<To, [options?: OpenOptions]>) => Promise<ChannelEnd>
export const relaunch = stack.relaunch as <To extends Route>(route: To, ...more: With<To>) => Promise<void>

/** How long a screen stays after a success at most, in milliseconds: its message can be read meanwhile. */
export const stay = { most: Infinity }

/**
 * The calling component's own screen, `useScreen<'/pages-…/detail'>()`: what it was given, its lifecycle, and the ways to other screens.
 * These ways work only while the screen is on top, so that a late reply can't move a user who has left.
 */
export function useScreen<Own extends Route = never>() {
  const screen = useOwnScreen()

  /** While a navigation is under way, only the screen that it brings may already ask for the next. */
  const mayGo = () => screen === stack.topScreen() && !screen.leaveNow && !(stack.navigation.moving && screen.loaded)

  function on(name: HookName, hook: (...args: any[]) => unknown) {
    screen.hooks[name].push(hook)
    // The hooks of a component that went before its screen are gone with it.
    onScopeDispose(() => {
      if (!screen.gone)
        screen.hooks[name].splice(screen.hooks[name].indexOf(hook), 1)
    })
  }

  async function open<To extends Route>(route: To, ...[query, options]: With<To, [options?: OpenOptions]>): Promise<ChannelEnd> {
    return mayGo() ? stack.open(route, query as object, options) : createChannel()[0]
  }

  /** For ways that stand in a list. */
  const follow = async (way: Way) => void (mayGo() && await stack.open(...routeAndQuery(way)))

  async function redirect<To extends Route>(route: To, ...[query]: With<To>) {
    if (mayGo())
      await stack.redirect(route, query as object)
  }

  async function relaunch<To extends Route>(route: To, ...[query]: With<To>) {
    if (mayGo())
      await stack.relaunch(route, query as object)
  }

  async function switchTab(route: Route) {
    if (mayGo())
      await stack.switchTab(route)
  }

  function back(count: unknown = 1) {
    if (!mayGo())
      return
    // As a click handler it is given the event.
    const screens = typeof count === 'number' ? count : 1
    if (stack.navigation.moving)
      stack.arrival().then(() => back(screens))
    else
      stack.back(screens)
  }

  /** For addresses that come as data: the query is part of the text, and the route may not exist. */
  async function openAddress(address: string, how: 'open' | 'redirect' | 'relaunch' = 'open') {
    const { route, query, isTab } = await readAddress(address)
    if (!mayGo())
      return
    if (isTab && how !== 'relaunch')
      await stack.switchTab(route)
    else
      await stack[how](route, query)
  }

  /**
   * Leaves after a success. Until the screen has gone, nothing on it can be touched.
   * Who went back before the success came is told all the same, and so are the lists.
   */
  function leave(options: LeaveOptions = {}) {
    if (screen.leaveNow)
      return
    if (options.toast)
      toast(options.toast)

    const timer = setTimeout(go, screen.gone ? 0 : Math.min(options.after ?? 0, stay.most))
    if (!screen.gone)
      screen.leaveNow = go

    async function go() {
      clearTimeout(timer)
      while (stack.navigation.moving)
        await stack.arrival()
      // Covered by another screen, this one leaves when it comes to light again.
      if (!screen.gone && screen !== stack.topScreen())
        return
      screen.leaveNow = undefined
      if (options.before)
        call(options.before)
      if (!screen.gone)
        await goOn(options)
      if (options.toastAfter)
        toast(options.toastAfter)
      if (options.then)
        call(options.then)
    }
  }

  return {
    route: screen.route,
    query: screen.query as Readonly<Partial<Received<QueryOf<Own>>>>,
    /** The route of the screen beneath. */
    get below() {
      return stack.screenBelow(screen)?.route
    },
    bar: screen.bar,
    /** The colours of an edition; those of the route's own unless set. */
    get look() { return screen.look },
    set look(look) { screen.look = look },
    /** Events from and to the screen that opened this one. */
    opener: screen.opener,
    /** Above everything else on the screen. */
    popupPlace: screen.popupPlace,
    /** What scrolls on the screen, in pixels. */
    scroller: {
      get top() {
        return screen.scrollTop
      },
      set top(top: number) {
        screen.scrollTop = top
        if (screen.scroller)
          screen.scroller.scrollTop = top
      },
    },

    open,
    follow,
    redirect,
    relaunch,
    switchTab,
    back,
    openAddress,
    leave,

    /** Runs at once, and again whenever the screen comes back to light. `stayed`: the user has only put the phone away. */
    onEachShow(hook: (stayed?: boolean) => unknown) {
      // The first show belongs to the same visit.
      let known = !screen.loaded
      on('show', (stayed?: boolean) => {
        if (!known)
          call(hook, stayed)
        known = false
      })
      call(hook)
    },
    onLoad: (hook: () => unknown) => on('load', hook),
    onShow: (hook: (stayed?: boolean) => unknown) => on('show', hook),
    onHide: (hook: () => unknown) => on('hide', hook),
    onUnload: (hook: () => unknown) => on('unload', hook),
    /** The mark of the pull-down stays until the hook's promise has settled. */
    onPullDown: (hook: () => unknown) => on('pullDown', hook),
    onReachBottom: (hook: () => unknown) => on('reachBottom', hook),
    onBarButton: (hook: (button: BarButton) => unknown) => on('barButton', hook),
    onBarSearch: (hook: (text: string) => unknown) => on('barSearch', hook),
    /** Answer true to hold a user's back; the screen's own `back` is never held. */
    guardBack(guard: (by: BackBy) => unknown) {
      screen.guard = guard
      onScopeDispose(() => {
        if (screen.guard === guard)
          screen.guard = undefined
      })
    },

    /** Offers methods to the screen that opens above this one. */
    expose: (methods: Partial<ScreenMethods>) => Object.assign(screen.methods, methods),
    /** Calls a method of the screen beneath, if it offers it. */
    callBelow<Name extends keyof ScreenMethods>(
      name: Name,
      ...args: ScreenMethods[Name] extends (...args: infer Args) => unknown ? Args : never
    ) {
      const method = stack.screenBelow(screen)?.methods[name]
      if (method)
        call(method, ...args as unknown[])
    },
  }
}

/** While something is open on the screen, a user's back closes it first. */
export function useClosable(isOpen: () => unknown, close: () => unknown) {
  const { popups } = useOwnScreen()
  const forget = () => {
    const position = popups.indexOf(close)
    if (position >= 0)
      popups.splice(position, 1)
  }
  watch(isOpen, (open) => {
    forget()
    if (open)
      popups.push(close)
  }, { immediate: true })
  onScopeDispose(forget)
}
