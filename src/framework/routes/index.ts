import type companyRoutes from './company'
import type { RouteRecord } from './record'
import type storeRoutes from './store'
import mainRoutes from './main'

/** The address of a screen: its path in the route table with a leading slash. */
export type Route = `/${keyof typeof mainRoutes | keyof typeof storeRoutes | keyof typeof companyRoutes}`

/** The two screens that the editions have at the same place: `Twin<'xianyu/goods-order/detail'>`. */
export type Twin<Path extends TwinPath> = `/pages-store/${Path}` | `/pages-company/${Path}`
export type TwinPath = { [To in Route]: To extends `/pages-store/${infer Path}` ? `/pages-company/${Path}` extends Route ? Path : never : never }[Route]

/**
 * What screens are opened with; one without an entry takes nothing. Each domain adds its own in its `routes.ts`:
 * `declare module '@/framework/routes' { interface ScreenQueries { '/pages-…/detail': { orderId: Id } } }`,
 * and twins by `interface ScreenQueries extends Record<Twin<'printer/print/index'>, { id: Id }> {}`.
 */
export interface ScreenQueries {}

type None = Record<never, never>
type Entry<To extends Route> = To extends keyof ScreenQueries ? ScreenQueries[To] : Record<string, never>
/** Of several routes: what all of them take. */
export type QueryOf<To extends Route> = (To extends Route ? (query: Entry<To>) => void : never) extends (query: infer Query) => void ? Query : never
/** Those that open without a query, too. */
export type PlainRoute = { [To in Route]: None extends Entry<To> ? To : never }[Route]
/** What follows a route that is opened. */
export type With<To extends Route, More extends unknown[] = []> = [To] extends [PlainRoute] ? [query?: QueryOf<To>, ...More] : [query: QueryOf<To>, ...More]
/** A way to a screen that stands in a list or record: a route, or a route with its query. */
export type Way = { [To in Route]: [To] extends [PlainRoute] ? To | [To, QueryOf<To>] : [To, QueryOf<To>] }[Route]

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
