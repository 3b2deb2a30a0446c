import { existsSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { resolveConfig } from 'vite'
import { root } from './setup.mjs'

/** Which components templates may use without an import. Vite's plugin writes the file only where there is none. */
const file = join(root, 'src/types/components.d.ts')
rmSync(file, { force: true })
await resolveConfig({ root }, 'serve')
for (let tries = 0; !existsSync(file); tries++) {
  if (tries === 1000)
    throw new Error(`Nobody has written ${file}`)
  await wait(10)
}
