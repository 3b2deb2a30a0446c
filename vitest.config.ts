import { execFileSync } from 'node:child_process'
import process from 'node:process'
import { playwright } from '@vitest/browser-playwright'
import { defineConfig, mergeConfig } from 'vitest/config'
import { base } from './vite.config.ts'

/** Debian's Chromium is on PATH; another place can be named in CHROMIUM_PATH. */
function chromium() {
  return process.env.CHROMIUM_PATH || execFileSync('sh', ['-c', 'command -v chromium || command -v chromium-browser || command -v google-chrome'], { encoding: 'utf8' }).trim()
}

export default mergeConfig(base, defineConfig({
  optimizeDeps: {
    include: ['hono'],
  },
  test: {
    // `npm run shots` runs the screens by themselves, to take pictures.
    include: process.env.SHOTS ? ['tests/shots/*.ts'] : ['tests/**/*.test.ts', 'src/**/*.test.ts'],
    silent: 'passed-only',
    // Generous, so that a busy machine is no fault.
    testTimeout: 60_000,
    expect: { poll: { timeout: 15_000 } },
    browser: {
      enabled: true,
      headless: true,
      screenshotFailures: false,
      provider: playwright({
        launchOptions: { executablePath: chromium() },
        contextOptions: { hasTouch: true, reducedMotion: 'reduce' },
      }),
      instances: [{ browser: 'chromium' }],
      viewport: { width: 390, height: 844 },
    },
  },
}))
