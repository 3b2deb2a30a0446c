import type { Screen } from './stack'
import { inject, onScopeDispose } from 'vue'
import { call } from './errors'
import { screenKey } from './stack'

/**
 * App-wide events with their arguments. Each domain adds its own:
 * `declare module '@/framework/events' { interface AppEvents { ListReload: [] } }`
 */
export interface AppEvents {}

export type Arguments<Events, Name extends keyof Events> = Events[Name] extends unknown[] ? Events[Name] : never

interface Listener {
  name: PropertyKey
  handler: (...args: any[]) => unknown
  screen?: Screen
  whileShown?: boolean
}

const listeners = new Set<Listener>()

export function emit<Name extends keyof AppEvents>(name: Name, ...args: Arguments<AppEvents, Name>) {
  for (const { handler, screen, whileShown, ...listener } of [...listeners]) {
    if (listener.name === name && !screen?.gone && (!whileShown || screen?.shown))
      call(handler, ...args)
  }
}

/**
 * Hears an event as long as the calling component lives, also while its screen lies beneath others;
 * with `whileShown` only while the screen is on top.
 */
export function useAppEvent<Name extends keyof AppEvents>(
  name: Name,
  handler: (...args: Arguments<AppEvents, Name>) => unknown,
  options: { whileShown?: boolean } = {},
) {
  const listener = { name, handler, screen: inject(screenKey, undefined), ...options }
  listeners.add(listener)
  onScopeDispose(() => listeners.delete(listener))
}
