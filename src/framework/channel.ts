import type { Arguments } from './events'
import { call } from './errors'

/**
 * Events between an opening and an opened screen with their arguments. Each domain adds its own:
 * `declare module '@/framework/channel' { interface ChannelEvents { addressChosen: [Address] } }`
 */
export interface ChannelEvents {}

/** One end of the line between two screens. An event waits until the other end listens. */
export interface ChannelEnd {
  emit: <Name extends keyof ChannelEvents>(name: Name, ...args: Arguments<ChannelEvents, Name>) => void
  on: <Name extends keyof ChannelEvents>(name: Name, handler: (...args: Arguments<ChannelEvents, Name>) => unknown) => void
}

export function createChannel(): [opener: ChannelEnd, opened: ChannelEnd] {
  const line = () => ({
    handlers: new Map<PropertyKey, ((...args: any[]) => unknown)[]>(),
    held: [] as [PropertyKey, unknown[]][],
  })
  const end = (mine: ReturnType<typeof line>, theirs: ReturnType<typeof line>): ChannelEnd => ({
    emit(name, ...args) {
      const handlers = theirs.handlers.get(name)
      if (handlers)
        handlers.forEach(handler => call(handler, ...args))
      else
        theirs.held.push([name, args])
    },
    on(name, handler) {
      mine.handlers.set(name, [...mine.handlers.get(name) ?? [], handler])
      const waiting = mine.held.filter(([held]) => held === name)
      mine.held = mine.held.filter(([held]) => held !== name)
      waiting.forEach(([, args]) => call(handler as (...args: any[]) => unknown, ...args))
    },
  })
  const [one, other] = [line(), line()]
  return [end(one, other), end(other, one)]
}
