/*
 * Compares the screens that exist with the route table and the samples, so a new screen can't be
 * forgotten in either.
 */
import { expect, test } from 'vitest'
import { allRoutes } from '@/framework/routes'
import { samples } from './samples'

/**
 * Merges the default exports of all matching modules; their keys are paths of components.
 */
const files = Object.keys(Object.assign({}, ...Object.values(import.meta.glob('/src/screens/*.ts', { eager: true, import: 'default' }))))

test('every screen that exists is in the route table and has a sample', async () => {
  // Turns `/src/pages/a/index.vue` into the route `/pages/a/index`.
  const built = files.map(file => file.replace(/^\/src|\.vue$/g, ''))
  expect(built.filter(route => !samples.some(sample => sample.route === route))).toEqual([])
  const routes: string[] = await allRoutes()
  // Has to be adjusted whenever a route is added or removed.
  expect(routes).toHaveLength(337)
  expect(built.filter(route => !routes.includes(route))).toEqual([])
})
