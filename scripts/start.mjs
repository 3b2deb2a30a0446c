/*
 * Sees to the packages, runs the types script, then keeps Vite's dev server as a child, handing it
 * arguments and stop signals and ending with its exit code.
 */
import { spawn, spawnSync } from 'node:child_process'
import process from 'node:process'
import { ensurePackages, node, root } from './setup.mjs'

ensurePackages()
spawnSync(node, ['scripts/types.mjs'], { cwd: root, stdio: 'inherit' })

const server = spawn(node, ['node_modules/vite/bin/vite.js', '--open', ...process.argv.slice(2)], { cwd: root, stdio: 'inherit' })
for (const signal of ['SIGINT', 'SIGTERM'])
  process.on(signal, () => server.kill(signal))
server.on('exit', code => process.exit(code ?? 0))
