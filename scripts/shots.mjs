/*
 * Takes pictures of the app's screens by way of the test run and lays them out on contact sheets.
 * The arguments are passed on as routes in `VITE_ROUTES`; the pictures are then read from
 * `.cache/shots`, which is emptied beforehand so that none of an earlier run gets in. It ends with
 * the status of the tests, though sheets are made even when some failed.
 */
import { spawnSync } from 'node:child_process'
import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import process from 'node:process'
import { pathToFileURL } from 'node:url'
import { chromium } from 'playwright'
import { ensureChineseFont, ensureChromium, root } from './setup.mjs'

const onSheet = 30
const folder = join(root, '.cache/shots')
const executablePath = ensureChromium()
ensureChineseFont()
rmSync(folder, { recursive: true, force: true })
mkdirSync(folder, { recursive: true })

// The tests' own way to start the app, so a picture shows what a test sees. `SHOTS_WIDTH=320` takes a narrow phone.
const { status } = spawnSync(process.execPath, ['node_modules/vitest/vitest.mjs', 'run'], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, SHOTS: '1', VITE_ROUTES: process.argv.slice(2).join(' '), VITE_SHOTS_WIDTH: process.env.SHOTS_WIDTH ?? '390', CHROMIUM_PATH: executablePath },
})

const pictures = readdirSync(folder).filter(name => name.endsWith('.png')).sort()
const browser = await chromium.launch({ executablePath })
const page = await browser.newPage({ viewport: { width: 1560, height: 800 } })
// With 65 pictures `first` is 0, 30 and 60, which gives `sheet-1` to `sheet-3`, the last with
// five.
for (let first = 0; first < pictures.length; first += onSheet) {
  const cells = pictures.slice(first, first + onSheet).map(name =>
    `<figure><img src="${encodeURIComponent(name)}"><figcaption>${name.replace('.png', '')}</figcaption></figure>`)
  // Stands beside the pictures because their `src` is a bare file name.
  const sheet = join(folder, 'sheet.html')
  writeFileSync(sheet, `<!doctype html><meta charset="utf-8"><style>
    body { display: grid; grid-template-columns: repeat(6, 1fr); gap: 12px; margin: 12px; font: 11px sans-serif; background: #ddd }
    figure { margin: 0 } img { width: 100%; display: block } figcaption { overflow-wrap: anywhere; padding: 4px 0 }
  </style>${cells.join('')}`)
  await page.goto(pathToFileURL(sheet).href)
  const file = join(folder, `sheet-${first / onSheet + 1}.png`)
  await page.screenshot({ path: file, fullPage: true })
  console.log(file)
  rmSync(sheet)
}
await browser.close()
process.exit(status ?? 1)
