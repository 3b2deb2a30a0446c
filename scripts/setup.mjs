// Runs before any package is there, so it imports nothing but Node's own modules.
import { spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync, mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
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

const sleep = seconds => Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, seconds * 1000)

function isRunning(id) {
  try {
    return process.kill(id, 0)
  }
  catch {
    return false
  }
}

/** Who installs at the same time is waited for; one that was broken off isn't. */
function alone(task) {
  const mark = join(root, '.cache/installing')
  mkdirSync(join(root, '.cache'), { recursive: true })
  for (;;) {
    try {
      writeFileSync(mark, String(process.pid), { flag: 'wx' })
      break
    }
    catch {
      const other = existsSync(mark) && Number(readFileSync(mark, 'utf8'))
      if (other && !isRunning(other))
        rmSync(mark, { force: true })
      else
        sleep(0.5)
    }
  }
  try {
    task()
  }
  finally {
    rmSync(mark, { force: true })
  }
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
  let failed = false
  alone(() => {
    if (installed())
      return
    console.log('Installing the packages…')
    // Some packages warn of an older Node.js, though they run under the one installed with them.
    failed = !run('npm', ['ci', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error'])
  })
  if (failed)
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

/** Another process may install, too. `apt-get install` can wait for it; `update` can't, and is tried again. */
function install(...packages) {
  for (let tries = 1; !run('apt-get', ['update']) && tries < 30; tries++)
    sleep(5)
  run('apt-get', ['install', '--yes', '--no-install-recommends', '-o', 'DPkg::Lock::Timeout=600', ...packages])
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
