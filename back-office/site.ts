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

const notice = (title: string, text: string) => `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="420" font-family="sans-serif" text-anchor="middle">
<rect width="600" height="420" fill="#fff"/><circle cx="300" cy="130" r="60" fill="none" stroke="#F08C00" stroke-width="12"/><path d="M300 95v38l26 18" fill="none" stroke="#F08C00" stroke-width="12" stroke-linecap="round"/>
<text x="300" y="270" font-size="44" font-weight="700" fill="#343434">${title}</text><text x="300" y="335" font-size="30" fill="#6A7282">${text}</text></svg>`

async function qrPicture(text: string) {
  const { toBuffer } = await import('bwip-js/node')
  return toBuffer({ bcid: 'qrcode', text, scale: 8, padding: 4, backgroundcolor: 'FFFFFF' })
}

const pages: Record<string, [type: string, content: () => string | Promise<Buffer>]> = {
  '/pc/agreement.html': ['text/html', () => text('Zelvo管家软件服务协议')],
  '/pc/privacy.html': ['text/html', () => text('Zelvo管家隐私政策')],
  '/pc/presales.png': ['image/png', () => qrPicture('https://www.zelvo.example/presales')],
  '/pc/service.png': ['image/png', () => qrPicture('https://www.zelvo.example/service')],
  '/pc/co-selling-review.svg': ['image/svg+xml', () => notice('资料审核中', '运营人员会尽快与您联系')],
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
