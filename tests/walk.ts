import type { Sample } from './samples'
import { expect, test } from 'vitest'
import { topScreen } from '@/framework/stack'
import { launch } from './launch'

/** A screen must open whatever the back office answers, and never ask without end. */
const days: Record<string, ((usual: Promise<Response>) => Promise<Response>) | undefined> = {
  'opens': undefined,
  'opens where nothing is known': async (usual) => {
    const reply = await (await usual).json()
    if ('rows' in reply)
      reply.rows = []
    return Response.json('data' in reply ? { ...reply, data: null } : reply)
  },
  'opens without a connection': () => Promise.reject(new Error('Connection lost')),
}

/** Opens every sample of a domain. `vitest.config.ts` makes a test file for each, so that they run side by side. */
export const walk = (samples: Sample[]) => test.each(samples.flatMap(sample => Object.keys(days).map(day => ({ ...sample, day }))))('$route $mode $day for $as', async ({ route, as, query, kept, day }) => {
  const errors: unknown[] = []
  const note = (event: ErrorEvent | PromiseRejectionEvent) => !event.defaultPrevented && errors.push('reason' in event ? event.reason : event.error)
  window.addEventListener('error', note)
  const { backOffice } = await launch({ as, open: route, query, kept, replies: days[day], sparse: day === 'opens' })
  window.addEventListener('unhandledrejection', note)

  // Whatever waits at first has an end.
  await expect.poll(() => document.querySelectorAll('[role=progressbar], [role=status]').length).toBe(0)
  await new Promise(resolve => setTimeout(resolve, 50))
  if (route !== '/pages/common/init/index')
    expect(topScreen()!.route).toBe(route)
  expect(backOffice.requests.length).toBeLessThan(50)
  window.removeEventListener('error', note)
  window.removeEventListener('unhandledrejection', note)
  expect(errors).toEqual([])
  const fields = Array.from(document.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>('input, textarea'), ({ value, placeholder }) => value + placeholder)
  const shown = [document.body.textContent, ...fields].join('\n')
  expect(shown.match(/.{0,20}(?:undefined|NaN|null|\[object).{0,20}/g)).toBeNull()
  if (day === 'opens')
    expect(shown).not.toContain('加载失败')
})
