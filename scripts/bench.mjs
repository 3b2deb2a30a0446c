/*
 * Measures how fast the built app starts and answers taps in a slowed Chromium, and how its heap
 * grows, and prints the figures. It builds the app and a bare page, loads the demo back office
 * through Vite, serves both pages in front of it and signs in once for a token. The measurements
 * then run one after another, so that they don't compete for the processor. They share one browser
 * and one back office: machines added for the stock figures are still there for the later ones.
 */
import { readFile } from 'node:fs/promises'
import { extname, join } from 'node:path'
import process from 'node:process'
import { serve } from '@hono/node-server'
import { Hono } from 'hono'
import { compress } from 'hono/compress'
import { chromium } from 'playwright'
import { build, createServer } from 'vite'
import { ensureChromium, root } from './setup.mjs'

/**
 * Odd, so that the median is a true middle value: of 7 sorted results it is the one at index 3.
 */
const runs = 7
const slowdown = 4
const types = { '.html': 'text/html', '.js': 'text/javascript', '.css': 'text/css', '.woff2': 'font/woff2' }

/** Serves a built page, compressed, with the demo back office behind it. */
async function host(folder, backOffice) {
  const app = new Hono()
  // Registered ahead of the routes, since Hono runs handlers in that order. The bytes counted in
  // `open` are therefore compressed ones.
  app.use(compress())
  app.all('/lite-api/*', c => backOffice.fetch(c.req.raw))
  app.all('/web-api/*', c => backOffice.fetch(c.req.raw))
  app.get('*', async (c) => {
    const file = c.req.path === '/' ? '/index.html' : c.req.path
    // A file that can't be read becomes `undefined` and ends as a 404; an empty one is still a
    // Buffer, so it is served.
    const content = await readFile(join(folder, file)).catch(() => undefined)
    return content ? c.body(content, 200, { 'content-type': types[extname(file)] ?? 'application/octet-stream' }) : c.notFound()
  })
  // Port 0 lets the system pick a free port, so two hosts can run side by side. The address is
  // known once the server listens, hence the promise.
  return new Promise(resolve => serve({ fetch: app.fetch, port: 0, overrideGlobalObjects: false }, ({ port }) => resolve(`http://localhost:${port}`)))
}

/** Runs in the page: notes when a person could first use it. */
function watch(selector) {
  const look = () => {
    if (globalThis.usable || !document.querySelector(selector))
      return
    // A frame callback runs before the frame is painted, the timeout in it afterwards. Several
    // changes may queue this before the first has run; `??=` keeps the earliest time, counted from
    // the start of the navigation.
    requestAnimationFrame(() => setTimeout(() => globalThis.usable ??= performance.now()))
  }
  new MutationObserver(look).observe(document, { childList: true, subtree: true })
}

/**
 * Sorts the array it is given in place, so a caller that still needs the order must pass a copy.
 * With an even count it takes the upper of the two middle values: index 7 of 14.
 */
const median = values => values.sort((one, other) => one - other)[Math.floor(values.length / 2)]

/**
 * Opens the address as a first visit and resolves once `selector` has been found and drawn.
 * Throttling, listeners and init scripts must be set before `goto`, or the start would escape
 * them. `bytes` is the sum up to that moment; what loads later isn't in it. The caller closes the
 * context.
 */
async function open(browser, address, selector, token) {
  // A new context has an empty cache and storage, so no run profits from the one before.
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true })
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  await devtools.send('Network.enable')
  // The event that tells the size doesn't tell the type, so the type is kept by request id from
  // the earlier event.
  const kinds = new Map()
  let bytes = 0
  devtools.on('Network.responseReceived', ({ requestId, type }) => kinds.set(requestId, type))
  devtools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (['Script', 'Stylesheet'].includes(kinds.get(requestId)))
      bytes += encodedDataLength
  })
  if (token)
    await page.addInitScript(text => localStorage.setItem('store-token', text), JSON.stringify(token))
  await page.addInitScript(watch, selector)
  await page.goto(address)
  await page.waitForFunction(() => globalThis.usable)
  return { page, devtools, context, time: await page.evaluate(() => globalThis.usable), bytes }
}

/**
 * Takes the two medians separately, so time and bytes may come from different runs.
 */
async function measure(browser, ...page) {
  const results = []
  for (let run = 0; run < runs; run++) {
    const { context, time, bytes } = await open(browser, ...page)
    results.push({ time, bytes })
    await context.close()
  }
  return { time: median(results.map(({ time }) => time)), bytes: median(results.map(({ bytes }) => bytes)) }
}

/** From the tap on what says this until the next screen has been drawn. */
const tap = (page, text) => page.evaluate(text => new Promise((resolve) => {
  const start = performance.now()
  const before = document.querySelectorAll('[data-route]').length
  const watcher = new MutationObserver(() => {
    // More or fewer routes both count as the next screen; changes within the present one are
    // passed over.
    if (document.querySelectorAll('[data-route]').length === before)
      return
    watcher.disconnect()
    requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - start)))
  })
  watcher.observe(document, { childList: true, subtree: true })
  // The observer is already in place when the click happens. Of several visible matches, the last
  // in the document is taken.
  Array.from(document.querySelectorAll('button, article h3')).findLast(button => button.checkVisibility() && button.textContent.includes(text)).click()
}), text)

/** Of a user who has looked at the home for a moment. */
async function firstTaps(browser, address, token) {
  const times = []
  for (let run = 0; run < runs; run++) {
    const { page, context } = await open(browser, address, 'nav button', token)
    await page.waitForTimeout(4000)
    const stock = await tap(page, '库存')
    await page.locator('article:visible').first().waitFor()
    times.push([stock, await tap(page, 'iPhone')])
    await context.close()
  }
  // Turns the pairs into columns: position 0 gives the median of the stock taps, position 1 that
  // of the machine taps.
  return [0, 1].map(at => median(times.map(time => time[at])))
}

const stock = '[data-route="/pages/library/index/index"]'

/**
 * From the label on a tab to its part of the route: 库存 gives `/pages/library/index/index`, the
 * same as in `stock`.
 */
const tabs = { 首页: 'mall', 库存: 'library', 统计: 'statistic' }

/** Each tab screen has the tabs once more: the next tap must not be aimed at one that goes. */
async function go(page, tab) {
  await page.locator('nav button:visible', { hasText: tab }).click()
  await page.locator(`[data-route="/pages/${tabs[tab]}/index/index"]:visible nav`).waitFor()
}

/** From the tap on the stock's tab until its list has been drawn again, with so many machines loaded. */
async function showStockAgain(browser, backOffice, address, token, count) {
  const samples = backOffice.store.machines.filter({ machineStatus: 2, shopId: 1, machineType: 1 })
  // Fills up with copies of the samples in turn: with 40 there and 300 wanted, `at` runs from 40
  // to 299 and adds 260. Nothing takes them out again, so `count` must rise from call to call.
  for (let at = samples.length; at < count; at++)
    backOffice.store.machines.insert({ ...samples[at % samples.length], machineId: undefined })

  const { page, devtools, context } = await open(browser, address, 'nav button', token)
  const cards = page.locator(`${stock} article`)
  // Full speed while the list is scrolled to its length, which isn't measured; the slowdown
  // returns before the first timed tap.
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  await go(page, '库存')
  while (await cards.count() < count)
    await cards.last().scrollIntoViewIfNeeded()
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown })

  const times = []
  for (let run = 0; run < runs; run++) {
    await go(page, '统计')
    await page.waitForTimeout(500)
    // The selector is handed over as an argument because a function run in the page can't see this
    // module's variables. `look` asks whether the first card is visible, so it counts on the cards
    // staying in the document while another tab is shown.
    times.push(await page.locator('nav button:visible', { hasText: '库存' }).evaluate((button, stock) => new Promise((resolve) => {
      const start = performance.now()
      const look = () => document.querySelector(`${stock} article`).checkVisibility()
        ? requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - start)))
        : setTimeout(look)
      button.click()
      look()
    }), stock))
    await page.waitForTimeout(1000)
  }
  await context.close()
  return median(times)
}

/** A day at the counter: machines looked at, figures, the home. Resolves with the heap after 10 and after 50 rounds, and what a typed character costs. */
async function workAllDay(browser, address, token) {
  const { page, devtools, context } = await open(browser, address, 'nav button', token)
  const heaps = []
  let typing
  for (let round = 1; round <= 50; round++) {
    await go(page, '库存')
    // Goes round the first five cards: round 1 opens the second, round 5 the first.
    await page.locator(`${stock} article`).nth(round % 5).click()
    const version = page.getByPlaceholder('版本示例')
    await version.waitFor()
    // Measured in the first round only; afterwards `??=` finds the times there and skips the
    // typing.
    typing ??= await version.evaluate(async (field) => {
      const times = []
      field.focus()
      for (const character of '17.6.1 (21G93)') {
        const start = performance.now()
        document.execCommand('insertText', false, character)
        await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
        times.push(performance.now() - start)
      }
      return times
    })
    await page.locator('[aria-label=返回]:visible').click()
    await go(page, '统计')
    await go(page, '首页')
    if (round === 10 || round === 50)
      heaps.push(await heapOf(devtools))
  }
  await context.close()
  return { heaps, typing: median(typing) }
}

async function heapOf(devtools) {
  // Without a collection first, the figure would include garbage that merely hasn't been cleared
  // yet.
  await devtools.send('HeapProfiler.collectGarbage')
  return (await devtools.send('Runtime.getHeapUsage')).usedSize
}

const bare = join(root, '.cache/bare-page')
await build({ root, logLevel: 'error' })
// `configFile: false` keeps the app's own Vite config out of the comparison. The output lies
// outside this build's root, where Vite empties a folder only when told to.
await build({ root: join(root, 'scripts/bare-page'), configFile: false, logLevel: 'error', build: { outDir: bare, emptyOutDir: true } })

/**
 * Listens on no port; it is there to load the back office's TypeScript in Node.
 */
const vite = await createServer({ root, logLevel: 'error', server: { middlewareMode: true, ws: false } })
const { createBackOffice } = await vite.ssrLoadModule('/back-office/index.ts')
const backOffice = createBackOffice()
// It would lie over the home.
for (const { popUps } of [backOffice.store, backOffice.company])
  popUps.remove(() => true)
const app = await host(join(root, 'dist'), backOffice)
const signIn = await fetch(`${app}/lite-api/auth/login`, {
  method: 'POST',
  headers: { 'content-type': 'application/json' },
  body: JSON.stringify({ username: '13800138000', password: '123456' }),
})
const token = (await signIn.json()).data.access_token

const browser = await chromium.launch({ executablePath: ensureChromium() })
const rows = {
  'bare page of the libraries': await measure(browser, await host(bare, backOffice), '.usable'),
  'sign-in screen': await measure(browser, app, 'input[type=password]'),
  'first tab screen': await measure(browser, app, 'nav button', token),
}
console.log(`Production build in Chromium, CPU slowed ${slowdown} times, median of ${runs} starts`)
for (const [name, { time, bytes }] of Object.entries(rows))
  console.log(`  ${name.padEnd(28)} usable after ${time.toFixed(0).padStart(5)} ms   script and style ${(bytes / 1024).toFixed(1).padStart(6)} KB`)

const [tabTap, machineTap] = await firstTaps(browser, app, token)
console.log(`  first tap after the start: the stock ${tabTap.toFixed(0)} ms, a machine there ${machineTap.toFixed(0)} ms`)

// The smaller count must come first, as the added machines stay.
for (const count of [300, 1000])
  console.log(`  ${count} machines in stock, from the tap on their tab: ${(await showStockAgain(browser, backOffice, app, token, count)).toFixed(0)} ms`)

const { heaps: [morning, evening], typing } = await workAllDay(browser, app, token)
console.log(`  a typed character in the form of a machine: ${typing.toFixed(0)} ms`)
console.log(`  heap after 40 more machines looked at, and as many figures: ${((evening - morning) / 1024).toFixed(0)} KB on ${(morning / 1024 / 1024).toFixed(1)} MB`)

const { page, devtools } = await open(browser, app, 'input[type=password]')
await page.waitForTimeout(500)
const times = []
let early = 0
for (let round = 1; round <= 200; round++) {
  times.push(await tap(page, '我要注册'))
  // No finger's tap: one so soon after the last would count as its second half.
  await page.getByText('去登录').dispatchEvent('click')
  // `tap` compares numbers of routes, so the closed screen must be gone before the next round
  // counts.
  await page.waitForFunction(() => document.querySelectorAll('[data-route]').length === 1)
  if (round === 100)
    early = await heapOf(devtools)
}
const late = await heapOf(devtools)
// The first opening stands apart from the rest; `slice` also gives `median` a copy to sort.
console.log(`  from a tap to the opened screen: first ${times[0].toFixed(0)} ms, then ${median(times.slice(1)).toFixed(0)} ms`)
console.log(`  heap after opening and closing a screen 100 times more: ${((late - early) / 1024).toFixed(0)} KB on ${(early / 1024 / 1024).toFixed(1)} MB`)
await browser.close()
await vite.close()
// The two hosts still listen and would keep the process alive.
process.exit(0)
