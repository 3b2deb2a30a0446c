import { spawnSync } from 'node:child_process'
import process from 'node:process'
import { ensureChromium, ensurePackages, node, root } from './setup.mjs'

ensurePackages()
process.env.CHROMIUM_PATH = ensureChromium()

const steps = [
  ['Types', 'vue-tsc/bin/vue-tsc.js', '--noEmit'],
  ['Lint', 'eslint/bin/eslint.js', '.'],
  ['Tests', 'vitest/vitest.mjs', 'run'],
  ['Build', 'vite/bin/vite.js', 'build'],
]

for (const [name, tool, ...options] of steps) {
  console.log(`\n${name}`)
  const { status } = spawnSync(node, [`node_modules/${tool}`, ...options], { cwd: root, stdio: 'inherit' })
  if (status !== 0) {
    console.error(`${name}: failed`)
    process.exit(1)
  }
}
