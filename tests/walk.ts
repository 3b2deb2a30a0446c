import type { Sample } from './samples'
import { expect, test } from 'vitest'
import { topScreen } from '@/framework/stack'
import { launch } from './launch'

/** Opens every sample of a domain. `vitest.config.ts` makes a test file for each, so that they run side by side. */
export const walk = (samples: Sample[]) => test.each(samples)('$route $mode opens for $as', async ({ route, as, query }) => {
  const errors: unknown[] = []
  const note = (event: ErrorEvent | PromiseRejectionEvent) => !event.defaultPrevented && errors.push('reason' in event ? event.reason : event.error)
  window.addEventListener('error', note)
  await launch({ as, open: route, query })
  window.addEventListener('unhandledrejection', note)

  // Whatever waits at first has an end.
  await expect.poll(() => document.querySelectorAll('[role=progressbar], [role=status]').length).toBe(0)
  await new Promise(resolve => setTimeout(resolve, 50))
  if (route !== '/pages/common/init/index')
    expect(topScreen()!.route).toBe(route)
  window.removeEventListener('error', note)
  window.removeEventListener('unhandledrejection', note)
  expect(errors).toEqual([])
})
