/*
 * Plugs the demo back office into Vite's dev server. The config hook runs first and decides for
 * each edition whether its calls are proxied to a real server; the server hook then answers the
 * remaining prefixes itself. Both share `proxy` and `accounts`, so the second relies on what the
 * first has filled in.
 */
import type { Plugin } from 'vite'
import type { createBackOffice } from './index'
import process from 'node:process'
import { getRequestListener } from '@hono/node-server'
import { loadEnv } from 'vite'
import { sampleAccounts, samplePassword } from './accounts.ts'

/** Where each edition's calls go when the setting names a real back office. */
const settings = { store: ['/lite-api', 'STORE_BASE_URL'], company: ['/web-api', 'WEB_BASE_URL'] } as const

/** Lets the dev server answer as both back offices, from records in memory. */
export function demoBackOffice(): Plugin {
  const proxy: Record<string, { target: string, changeOrigin: true }> = {}
  let accounts = sampleAccounts

  return {
    name: 'demo-back-office',
    apply: 'serve',

    config(_, { mode }) {
      // The full names serve as prefixes here, so loadEnv also returns these variables although
      // they don't start with VITE_.
      const given = loadEnv(mode, process.cwd(), Object.values(settings).map(([, name]) => name))
      for (const [prefix, name] of Object.values(settings)) {
        if (given[name])
          proxy[prefix] = { target: given[name], changeOrigin: true }
      }
      // Sample accounts exist only in the demo's records, so an edition that is proxied loses its
      // own.
      accounts = sampleAccounts.filter(({ edition }) => !(settings[edition][0] in proxy))
      return { server: { proxy } }
    },

    configureServer(server) {
      let create: typeof createBackOffice | undefined
      let listener: ReturnType<typeof getRequestListener>

      // `/demo` is never a key of `proxy`, so it stays even when both editions are proxied.
      const prefixes = ['/demo', ...Object.values(settings).map(([prefix]) => prefix)].filter(prefix => !(prefix in proxy))
      server.middlewares.use(async (request, response, next) => {
        if (!prefixes.some(prefix => request.url?.startsWith(`${prefix}/`)))
          return next()
        // Answered before the back office is loaded, and only for exactly this address, without a
        // query.
        if (request.url === '/demo/accounts')
          return response.setHeader('content-type', 'application/json').end(JSON.stringify(accounts))
        try {
          // After a change to its files the back office starts afresh.
          const now = await server.ssrLoadModule('/back-office/index.ts')
          // Vite hands out the same module until a file behind it changes, so a different function
          // means new code. Creating on every request would lose the records between calls.
          if (now.createBackOffice !== create) {
            create = now.createBackOffice as typeof createBackOffice
            listener = getRequestListener(create().fetch, { overrideGlobalObjects: false })
          }
          await listener(request, response)
        }
        catch (error) {
          // The middleware is async: an error not passed on here would leave the request without
          // an answer.
          next(error)
        }
      })

      const printUrls = server.printUrls
      server.printUrls = () => {
        printUrls()
        const lines = accounts.map(({ edition, account, who }) => `  ${edition === 'store' ? '门店版' : '企业版'}  ${account.padEnd(13)}${who}`)
        if (lines.length > 0)
          server.config.logger.info(`\n  演示账号（密码 ${samplePassword}）\n${lines.join('\n')}\n`)
      }
    },
  }
}
