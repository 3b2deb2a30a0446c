import type { Plugin } from 'vite'
import { Buffer } from 'node:buffer'
import { globSync } from 'node:fs'
import process from 'node:process'
import { fileURLToPath } from 'node:url'
import tailwindcss from '@tailwindcss/vite'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import autoImport from 'unplugin-auto-import/vite'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vite'
import { labelDesigner } from './back-office/designer/vite-plugin.ts'
import { makerSite } from './back-office/site.ts'
import { demoBackOffice } from './back-office/vite-plugin.ts'
import settings from './package.json' with { type: 'json' }

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/**
 * Unlayered, Vant's styles would win over every utility class set on its components.
 * Its icon font, written into the styles, would hold up the first screen: a build gives it a file of its own,
 * and leaves out the copy on somebody else's host.
 */
const vantStyles: Plugin = {
  name: 'vant-styles',
  enforce: 'pre',
  transform(code, id) {
    if (!/\/vant\/es\/.*\.css/.test(id))
      return
    const styles = this.environment.mode !== 'build'
      ? code
      : code.replace(/url\("?data:font\/woff2[^,]*,([^")]+)"?\)/, (_, font) => {
          const file = this.emitFile({ type: 'asset', name: 'icons.woff2', source: Buffer.from(font, 'base64') })
          return `url(__VITE_ASSET__${file}__)`
        }).replace(/,url\(\/\/[^)]*\)format\("woff"\)/, '')
    // Whichever styles load first settle the order; `src/style.css` says the same.
    return `@layer theme, base, vant, components, utilities; @layer vant {${styles}}`
  },
}

/**
 * Much of the script that comes first runs at once: Chromium compiles all of it while it loads, not function by function
 * when it runs. The remark counts only where the file begins.
 */
const compiledAhead: Plugin = {
  name: 'compiled-ahead',
  enforce: 'post',
  generateBundle: {
    order: 'post',
    handler(_, files) {
      for (const file of Object.values(files)) {
        if (file.type === 'chunk' && file.isEntry)
          file.code = `//# allFunctionsCalledOnLoad\n${file.code}`
      }
    },
  },
}

const vantStyleFiles = globSync('vant/es/*/style/index.mjs', { cwd: here('node_modules') }).map(file => file.replace('.mjs', ''))

/** `npm test` has made them before, and reads them while the tests run. */
const keepsTypes = !process.env.TYPES_STAND

/** What the app and its tests share. */
export const base = defineConfig({
  plugins: [
    labelDesigner(),
    makerSite(),
    vantStyles,
    vue(),
    tailwindcss(),
    autoImport({ imports: ['vue'], dts: keepsTypes && 'src/types/auto-imports.d.ts' }),
    components({
      dirs: ['src/components', 'src/framework/components'],
      resolvers: [VantResolver()],
      dts: keepsTypes && 'src/types/components.d.ts',
    }),
  ],
  resolve: {
    alias: { '@': here('src'), '#back-office': here('back-office'), '#tests': here('tests') },
    dedupe: ['vue'],
  },
  optimizeDeps: {
    // Found late, a package would reload the page, and in tests two Vues would meet.
    include: [...Object.keys(settings.dependencies), 'vant/es', ...vantStyleFiles],
  },
  define: {
    __APP_VERSION__: JSON.stringify(settings.version),
    __VUE_OPTIONS_API__: false,
  },
})

export default defineConfig({
  ...base,
  plugins: [...base.plugins!, demoBackOffice(), compiledAhead],
  build: { target: ['chrome111', 'safari16.4'] },
  server: { watch: { ignored: ['**/{android,ios,dist,.cache}/**'] } },
})
