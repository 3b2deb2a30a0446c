import { expect, test } from 'vitest'
import { allRoutes } from '@/framework/routes'
import { topScreen } from '@/framework/stack'
import { launch } from './launch'
import { samples } from './samples'

const files = Object.keys(Object.assign({}, ...Object.values(import.meta.glob('/src/screens/*.ts', { eager: true, import: 'default' }))))

test('every screen that exists is in the route table and has a sample', async () => {
  const built = files.map(file => file.replace(/^\/src|\.vue$/g, ''))
  expect(built.filter(route => !samples.some(sample => sample.route === route))).toEqual([])
  const routes: string[] = await allRoutes()
  expect(routes).toHaveLength(337)
  expect(built.filter(route => !routes.includes(route))).toEqual([])
})

test.each(samples)('$route $mode opens for $as', async ({ route, as, query }) => {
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
