/*
 * Extends the shared Vite setup with tests that run in a headless Chromium of a phone's size.
 * Loading it already writes files under `.cache`: a test file for each domain of samples, and a
 * film that Chromium plays as its camera. Both are written before the configuration that refers to
 * them is put together.
 */
import { Buffer } from 'node:buffer'
import { execFileSync } from 'node:child_process'
import { globSync, mkdirSync, writeFileSync } from 'node:fs'
import { basename, resolve } from 'node:path'
import process from 'node:process'
import { playwright } from '@vitest/browser-playwright'
import { defineConfig, mergeConfig } from 'vitest/config'
import { cameraFilm } from './tests/camera.ts'
import { readForm, uploadToServer } from './tests/dev-server.ts'
import { strictCalls } from './tests/strict-plugin.ts'
import { base } from './vite.config.ts'

/** Debian's Chromium is on PATH; another place can be named in CHROMIUM_PATH. */
function chromium() {
  // The first browser found wins. If there is none, the shell command fails and `execFileSync`
  // throws, so no test starts.
  return process.env.CHROMIUM_PATH || execFileSync('sh', ['-c', 'command -v chromium || command -v chromium-browser || command -v google-chrome'], { encoding: 'utf8' }).trim()
}

/** A test file a domain, in which its screens are opened. */
const walks = '.cache/walks'
/**
 * For example, `tests/samples/sales.ts` would become `.cache/walks/sales.test.ts`. Only names
 * found here are included below, so a file left over from a removed domain isn't run.
 */
const domains = globSync('tests/samples/*.ts', { exclude: ['**/index.ts'] }).map(file => basename(file, '.ts'))
mkdirSync(walks, { recursive: true })
for (const domain of domains)
  writeFileSync(`${walks}/${domain}.test.ts`, `import samples from '#tests/samples/${domain}'\nimport { walk } from '#tests/walk'\n\nwalk(samples)\n`)

/**
 * The folder exists by now, made along with `walks` above.
 */
const film = resolve('.cache/camera.y4m')
writeFileSync(film, Buffer.concat(cameraFilm().map(part => Buffer.from(part as string))))

export default mergeConfig(base, defineConfig({
  plugins: [strictCalls()],
  optimizeDeps: {
    include: ['hono', 'jpeg-js'],
  },
  test: {
    // `npm run shots` runs the screens by themselves, to take pictures.
    include: process.env.SHOTS ? ['tests/shots/*.ts'] : ['tests/**/*.test.ts', 'src/**/*.test.ts', ...domains.map(domain => `${walks}/${domain}.test.ts`)],
    silent: 'passed-only',
    setupFiles: ['tests/setup.ts'],
    // Generous, so that a busy machine is no fault.
    testTimeout: 60_000,
    expect: { poll: { timeout: 15_000 } },
    browser: {
      enabled: true,
      commands: { readForm, uploadToServer },
      headless: true,
      screenshotFailures: false,
      provider: playwright({
        launchOptions: {
          executablePath: chromium(),
          args: ['--use-fake-ui-for-media-stream', '--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`],
        },
        contextOptions: { hasTouch: true, reducedMotion: 'reduce' },
      }),
      instances: [{ browser: 'chromium' }],
      viewport: { width: 390, height: 844 },
    },
  },
}))
