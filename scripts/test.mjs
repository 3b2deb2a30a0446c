import { spawn, spawnSync } from 'node:child_process'
import process from 'node:process'
import { ensureChineseFont, ensureChromium, ensurePackages, node, root } from './setup.mjs'

ensurePackages()
process.env.CHROMIUM_PATH = ensureChromium()
ensureChineseFont()
if (spawnSync(node, ['scripts/types.mjs'], { cwd: root, stdio: 'inherit' }).status !== 0)
  process.exit(1)
process.env.TYPES_STAND = '1'

/** Resolves with what the tool has said, and whether all is well. The tests speak at once, the others when they have ended. */
const run = ([name, tool, ...options], stdio = 'pipe') => new Promise((resolve) => {
  const child = spawn(node, [`node_modules/${tool}`, ...options], { cwd: root, stdio: ['ignore', stdio, stdio], env: { ...process.env, FORCE_COLOR: process.stdout.isTTY ? '1' : '0' } })
  let said = ''
  child.stdout?.on('data', text => said += text)
  child.stderr?.on('data', text => said += text)
  child.on('close', status => resolve({ name, said, passed: status === 0 }))
})

const beside = [
  ['Types', 'vue-tsc/bin/vue-tsc.js', '--noEmit', '--incremental', '--tsBuildInfoFile', '.cache/types.tsbuildinfo'],
  ['Lint', 'eslint/bin/eslint.js', '.', '--cache', '--cache-location', '.cache/eslint', '--cache-strategy', 'content'],
  ['Build', 'vite/bin/vite.js', 'build', '--logLevel', 'warn'],
].map(tool => run(tool))
const results = [await run(['Tests', 'vitest/vitest.mjs', 'run'], 'inherit'), ...await Promise.all(beside)]

// What failed stands last, where it is read first.
for (const { name, said, passed } of results.toSorted((one, other) => other.passed - one.passed))
  console.log(`${name}: ${passed ? 'passed' : 'failed'}${said.trim() && `\n${said}`}`)
process.exit(results.every(({ passed }) => passed) ? 0 : 1)
