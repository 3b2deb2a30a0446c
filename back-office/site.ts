import type { Buffer } from 'node:buffer'
import type { Plugin } from 'vite'

/**
 * The body is left open on purpose of use: `authorisation` appends its form and script to it, and
 * HTML lets the closing tags be left out.
 */
const text = (title: string) => `<!doctype html>
<html lang="zh-Hans">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<body style="margin: 24px; font: 15px/1.7 sans-serif; color: #343434">
<h1 style="font-size: 20px">${title}</h1>
<p>演示页面。正式内容由官网提供。</p>`

/** In place of the page on which the owner of a Xianyu account signs in and agrees. */
const authorisation = `${text('闲鱼账号授权')}
<p>真实环境中，账号所有者在这里登录闲鱼并同意授权。</p>
<form><label>闲鱼会员名 <input name="name" value="我的闲鱼小店" required style="font: inherit"></label>
<p><button style="font: inherit">同意授权</button> <output></output></form>
<script>
  document.forms[0].onsubmit = async (event) => {
    event.preventDefault()
    const query = new URLSearchParams(location.search)
    const reply = await fetch((query.get('edition') === 'company' ? '/web-api' : '/lite-api') + '/demo/xianyu-shop', {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ shop: query.get('shop'), name: event.target.name.value }),
    })
    const { code, msg } = await reply.json()
    document.querySelector('output').textContent = code === 200 ? '授权成功，请回到App' : msg
  }
</script>`

/**
 * SVG text doesn't wrap, so both strings must fit on one line of the 600 wide picture.
 */
const notice = (title: string, text: string) => `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="420" font-family="sans-serif" text-anchor="middle">
<rect width="600" height="420" fill="#fff"/><circle cx="300" cy="130" r="60" fill="none" stroke="#F08C00" stroke-width="12"/><path d="M300 95v38l26 18" fill="none" stroke="#F08C00" stroke-width="12" stroke-linecap="round"/>
<text x="300" y="270" font-size="44" font-weight="700" fill="#343434">${title}</text><text x="300" y="335" font-size="30" fill="#6A7282">${text}</text></svg>`

/** Headings, each with a line below it. */
const sheet = (...lines: string[]) => {
  // Each line adds 100 to the height, so six lines make 720. Even places are headings; the odd
  // ones move up by 36 to sit close below theirs: the first four stand at 90, 154, 290 and 354.
  // Lines must therefore come in pairs.
  const height = 120 + lines.length * 100
  return `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="${height}" font-family="sans-serif"><rect width="750" height="${height}" fill="#fff"/>${lines.map((line, at) => `<text x="40" y="${90 + at * 100 - at % 2 * 36}" font-size="${at % 2 ? 28 : 32}" ${at % 2 ? 'fill="#6A7282"' : 'font-weight="700" fill="#343434"'}>${line}</text>`).join('')}</svg>`
}

/**
 * The circles hang on the right edge and the text on half the height, so one drawing fits several
 * formats: a height of 320 puts the lines at 160 and 210, one of 180 at 90 and 140.
 */
const banner = (width: number, height: number, title: string, text: string) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" font-family="sans-serif"><defs><linearGradient id="sky"><stop stop-color="#D6281E"/><stop offset="1" stop-color="#F2764B"/></linearGradient></defs><rect width="${width}" height="${height}" fill="url(#sky)"/><g fill="#fff3"><circle cx="${width - 90}" cy="40" r="120"/><circle cx="${width - 190}" cy="${height}" r="70"/></g><text x="40" y="${height / 2}" font-size="44" font-weight="700" fill="#fff">${title}</text><text x="40" y="${height / 2 + 50}" font-size="26" fill="#fff">${text}</text></svg>`

/**
 * There is no background rectangle, so whatever lies behind the badge shows through.
 */
const badge = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 160" width="160" height="160" font-family="sans-serif" text-anchor="middle" fill="#D6281E"><g fill="none" stroke="#D6281E"><circle cx="80" cy="80" r="74" stroke-width="6"/><circle cx="80" cy="80" r="62" stroke-width="2"/></g><text x="80" y="78" font-size="34" font-weight="700">拍拍</text><text x="80" y="110" font-size="24">已质检</text></svg>`

/**
 * Has only a `viewBox` and no size of its own, so it scales to the place where it is shown.
 */
const icon = (letter: string, color: string) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" rx="12" fill="${color}"/><text x="24" y="33" font-size="26" font-family="sans-serif" text-anchor="middle" fill="#fff">${letter}</text></svg>`

/**
 * Question and answer alternate, as `sheet` expects.
 */
const questions = () => sheet('怎么关联闲鱼店铺？', '卖货-闲鱼C2C-关联店铺，用账号密码授权', '授权过期了怎么办？', '每半年点一次「重新授权」，不要换账号', '买家退货后怎么再卖？', '商品在「售后待恢复」，点「发布」即可')
const topUp = () => sheet('第二步：打开「Parvek」', '左侧菜单-物流-Parvek-商家钱包', '第三步：点「充值」', '填写金额，用微信或支付宝扫码支付', '第四步：回到App', '点余额旁的刷新，即可看到新的余额')

async function qrPicture(text: string) {
  // Imported on demand: the dev server starts without loading the barcode library, and only a
  // request for a QR code needs it. The white ground and the padding keep the code readable on a
  // dark screen.
  const { toBuffer } = await import('bwip-js/node')
  return toBuffer({ bcid: 'qrcode', text, scale: 8, padding: 4, backgroundcolor: 'FFFFFF' })
}

/**
 * Keys are whole paths without a query. The content type has to agree with what the function
 * returns: text for HTML and SVG, a promise of a buffer for PNG.
 */
const pages: Record<string, [type: string, content: () => string | Promise<Buffer>]> = {
  '/pc/agreement.html': ['text/html', () => text('Zelvo管家软件服务协议')],
  '/pc/privacy.html': ['text/html', () => text('Zelvo管家隐私政策')],
  '/pc/xianyu.html': ['text/html', () => authorisation],
  '/pc/xianyu-questions.svg': ['image/svg+xml', questions],
  '/pc/paipai.svg': ['image/svg+xml', () => banner(750, 320, '一键同售拍拍', '库存同步，售出自动下架')],
  '/pc/paipai-report.svg': ['image/svg+xml', () => banner(700, 180, '专业质检 放心购买', '平台标准，逐项检测')],
  '/pc/paipai-badge.svg': ['image/svg+xml', () => badge],
  '/pc/parvek-tutorial.svg': ['image/svg+xml', topUp],
  '/pc/presales.png': ['image/png', () => qrPicture('https://www.zelvo.example/presales')],
  '/pc/service.png': ['image/png', () => qrPicture('https://www.zelvo.example/service')],
  '/pc/co-selling-review.svg': ['image/svg+xml', () => notice('资料审核中', '运营人员会尽快与您联系')],
  '/pc/eleme.svg': ['image/svg+xml', () => icon('饿', '#0A84E0')],
  '/pc/meituan.svg': ['image/svg+xml', () => icon('美', '#B07A00')],
  '/pc/paipai-icon.svg': ['image/svg+xml', () => icon('拍', '#D6281E')],
  '/pc/xianyu.svg': ['image/svg+xml', () => icon('闲', '#D98200')],
  '/pc/co-selling-service.png': ['image/png', () => qrPicture('https://www.zelvo.example/co-selling/service')],
}

/** Answers as the pages of the maker's web site that the app shows. */
export const makerSite = (): Plugin => ({
  name: 'maker-site',
  apply: 'serve',
  // Middleware added directly in this hook runs before Vite's own, so these paths are answered
  // before Vite could fall back to the app's index page.
  configureServer(server) {
    server.middlewares.use(async (request, response, next) => {
      // Cuts off the query, as "/pc/xianyu.html?edition=company" must find "/pc/xianyu.html"; the
      // page's script reads the query in the browser.
      const page = pages[request.url?.split('?')[0] ?? '']
      // Other requests have to be passed on, or they would hang without an answer.
      if (!page)
        return next()
      const [type, content] = page
      // `await` lets strings through unchanged, so both kinds of content take the same way.
      response.setHeader('content-type', type).end(await content())
    })
  },
})
