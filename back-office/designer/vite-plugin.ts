import type { Plugin } from 'vite'
import { readFile } from 'node:fs/promises'

/** Answers as the label designer of the maker's web site. */
export const labelDesigner = (): Plugin => ({
  name: 'label-designer',
  apply: 'serve',
  configureServer(server) {
    server.middlewares.use(async (request, response, next) => {
      if (!request.url?.startsWith('/print_config?'))
        return next()
      const page = await readFile(new URL('index.html', import.meta.url), 'utf8')
      response.setHeader('content-type', 'text/html').end(await server.transformIndexHtml('/back-office/designer/index.html', page))
    })
  },
})
