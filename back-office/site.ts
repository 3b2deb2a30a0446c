import type { Buffer } from 'node:buffer'
import type { Plugin } from 'vite'

const text = (title: string) => `<!doctype html>
<html lang="zh-Hans">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<body style="margin: 24px; font: 15px/1.7 sans-serif; color: #343434">
<h1 style="font-size: 20px">${title}</h1>
<p>演示页面。正式内容由官网提供。</p>`

async function qrPicture(text: string) {
  const { toBuffer } = await import('bwip-js/node')
  return toBuffer({ bcid: 'qrcode', text, scale: 8, padding: 4, backgroundcolor: 'FFFFFF' })
}

const pages: Record<string, [type: string, content: () => string | Promise<Buffer>]> = {
  '/pc/agreement.html': ['text/html', () => text('Zelvo管家软件服务协议')],
  '/pc/privacy.html': ['text/html', () => text('Zelvo管家隐私政策')],
  '/pc/presales.png': ['image/png', () => qrPicture('https://www.zelvo.example/presales')],
  '/pc/service.png': ['image/png', () => qrPicture('https://www.zelvo.example/service')],
  '/pc/co-selling-review.png': ['image/png', () => qrPicture('https://www.zelvo.example/co-selling/review')],
  '/pc/co-selling-service.png': ['image/png', () => qrPicture('https://www.zelvo.example/co-selling/service')],
}

/** Answers as the pages of the maker's web site that the app shows. */
export const makerSite = (): Plugin => ({
  name: 'maker-site',
  apply: 'serve',
  configureServer(server) {
    server.middlewares.use(async (request, response, next) => {
      const page = pages[request.url?.split('?')[0] ?? '']
      if (!page)
        return next()
      const [type, content] = page
      response.setHeader('content-type', type).end(await content())
    })
  },
})
