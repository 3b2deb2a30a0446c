import type companyRoutes from './company'
import type { RouteRecord } from './record'
import type storeRoutes from './store'
import mainRoutes from './main'

/** The address of a screen: its path in the route table with a leading slash. */
export type Route = `/${keyof typeof mainRoutes | keyof typeof storeRoutes | keyof typeof companyRoutes}`

/** The tables of the two big packages are read when one of their screens is first opened. */
const packages: Record<string, () => Promise<{ default: Record<string, RouteRecord> }>> = {
  'pages': async () => ({ default: mainRoutes }),
  'pages-store': () => import('./store'),
  'pages-company': () => import('./company'),
}

export const packageOf = (route: string) => route.split('/')[1] ?? ''

/** Rejects when the table has no such route. */
export async function findRoute(route: string): Promise<RouteRecord> {
  const name = packageOf(route)
  const routes = Object.hasOwn(packages, name) ? (await packages[name]()).default : {}
  const path = route.slice(1)
  if (!Object.hasOwn(routes, path))
    throw new Error(`No such screen: ${route}`)
  return routes[path]
}

export async function allRoutes(): Promise<Route[]> {
  const tables = await Promise.all(Object.values(packages).map(load => load()))
  return tables.flatMap(table => Object.keys(table.default).map(path => `/${path}` as Route))
}
