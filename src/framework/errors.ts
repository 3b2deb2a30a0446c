import { toast } from './feedback'

/** A failure that the user has been told of already: a screen that doesn't catch it makes no error. */
export class Reported extends Error {
  override name = 'Reported'
  /** But for this one: only who has tapped for it needs to know. */
  untold = false
}

/** Errors go to the window, where logs and tests see them. */
export function fail(error: unknown) {
  if (!(error instanceof Reported))
    window.reportError(error)
}

/** What stands in the place of what couldn't be had: why, where the user hasn't been told. */
export const reasonOf = (error: unknown): string | true =>
  error instanceof Reported && error.untold ? error.message : true

/** What stands behind a tap says why nothing comes of it. */
export function failTap(error: unknown) {
  if (!(error instanceof Reported) || !error.untold)
    return fail(error)
  error.untold = false
  toast(error.message)
}

/** Calls a handler that belongs to somebody else; its failure stops nobody here. */
export function call<Args extends unknown[]>(handler: (...args: Args) => unknown, ...args: Args): unknown {
  try {
    const result = handler(...args)
    if (result instanceof Promise)
      result.catch(fail)
    return result
  }
  catch (error) {
    fail(error)
  }
}

function forgive(event: PromiseRejectionEvent) {
  if (event.reason instanceof Reported)
    event.preventDefault()
}

/** Nobody needs to catch a reported failure, be it the late one of a call that the app's end has cut short. */
export const forgiveReported = () => window.addEventListener('unhandledrejection', forgive)
