// Runs before any package is there, so it imports nothing but Node's own modules.
import { spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync, statSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import process from 'node:process'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))

/** The Node.js that comes with the packages. */
export const node = join(root, 'node_modules/node/bin', process.platform === 'win32' ? 'node.exe' : 'node')

function run(command, args) {
  const { status, error } = spawnSync(command, args, { cwd: root, stdio: 'inherit', shell: process.platform === 'win32' })
  return !error && status === 0
}

function stop(message) {
  console.error(message)
  process.exit(1)
}

/** npm writes its own list into node_modules last, so an installation broken off counts as none. */
function installed() {
  const list = join(root, 'node_modules/.package-lock.json')
  return existsSync(list) && statSync(list).mtimeMs >= statSync(join(root, 'package-lock.json')).mtimeMs
}

export function ensurePackages() {
  if (Number.parseInt(process.versions.node) < 20)
    stop(`Node.js 20 or newer is needed; this is ${process.version}.`)
  if (installed())
    return
  console.log('Installing the packages…')
  // Some packages warn of an older Node.js, though they run under the one installed with them.
  if (!run('npm', ['ci', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error']))
    stop('The packages could not be installed; npm says why above.')
}

function isProgram(file) {
  try {
    accessSync(file, constants.X_OK)
    return true
  }
  catch {
    return false
  }
}

function findChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return ['chromium', 'chromium-browser', 'google-chrome']
    .flatMap(name => folders.map(folder => join(folder, name)))
    .find(isProgram)
}

const installs = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')

function install(...packages) {
  run('apt-get', ['update'])
  run('apt-get', ['install', '--yes', '--no-install-recommends', ...packages])
}

/** Without one, boxes stand in place of the app's texts, and lines break elsewhere. */
export function ensureChineseFont() {
  if (installs && !spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' }).stdout?.trim())
    install('fontconfig', 'fonts-noto-cjk')
}

/** Returns the path of the browser in which the tests run. */
export function ensureChromium() {
  const named = process.env.CHROMIUM_PATH
  if (named)
    return isProgram(named) ? named : stop(`CHROMIUM_PATH names ${named}, which is no program.`)

  const found = findChromium()
  if (found)
    return found

  if (installs) {
    console.log('Installing Chromium…')
    install('chromium')
  }
  return findChromium() ?? stop('The tests need Chromium or Chrome. Install it, or name the program in CHROMIUM_PATH.')
}
