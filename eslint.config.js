/*
 * Holds the lint rules of the project, among them which folder may import from which. Each entry
 * of `layers` names a set of files and the folders above them; `rulesOf` turns it into one config
 * block that forbids those imports and, unless `asks` is set, requests made past the typed
 * functions. The blocks are spread in last, and where two match a file, the later one's rule
 * stands: a `requests.ts` under `src/features` matches the general features entry first and gets
 * its leave to ask from the entry after it.
 */
import antfu from '@antfu/eslint-config'

/**
 * Ordered from the bottom up, because `layers` cuts it by position: `slice(1)` leaves what is
 * above `platform`, `slice(5)` leaves `components`, `composables`, `features` and `pages*`. A name
 * added in the middle shifts those cuts.
 */
const everything = ['platform', 'framework', 'service', 'store', 'utils', 'components', 'composables', 'features', 'pages*']

/** Imports point one way: screens → features and components → service, store → framework → platform. */
const layers = [
  { files: 'src/platform/**', above: everything.slice(1) },
  { files: 'src/framework/**', above: everything.slice(2) },
  { files: 'src/{service,store,utils}/**', above: everything.slice(5), asks: true },
  { files: 'src/{components,composables,features}/**', above: ['pages*'] },
  { files: 'src/features/{edition-base,**/requests,repair/fault-catalogue}.ts', above: ['pages*'], asks: true },
  { files: 'src/pages*/**', above: ['pages*'] },
  { files: 'src/records/**', above: everything },
]

const shared = 'What two screens need stands in src/features or src/components.'
/**
 * Shown for a forbidden import of a request function and also for a call of the form
 * `x.request.post(…)`.
 */
const typed = 'Paths and bodies stand typed in src/features/<domain>/requests.ts.'

/** A later rule of the same name would replace the whole of an earlier one: what a layer may import is said in one place. */
const rulesOf = ({ files, above, asks }) => ({
  files: [files],
  rules: {
    'no-restricted-imports': ['error', {
      patterns: [
        { group: above.flatMap(name => [`@/${name}`, `@/${name}/**`]), message: `Imports point down. ${shared}` },
        { group: ['#back-office/*', '#tests/*'], message: 'The app knows neither its demo back office nor its tests.' },
        ...files.startsWith('src/pages') ? [{ group: ['../../*'], message: shared }] : [],
        ...asks
          ? []
          : [
              { regex: '-request(/|$)', importNames: ['storeRequest', 'companyRequest'], message: typed },
              { group: ['@/service/path'], message: typed },
            ],
      ],
    }],
    'no-restricted-syntax': asks ? 'off' : ['error', { selector: 'CallExpression[callee.object.property.name="request"]', message: typed }],
  },
})

/**
 * The first argument sets the preset's options; those after it are config blocks laid over its
 * rules.
 */
export default antfu(
  {
    vue: true,
    typescript: true,
    markdown: false,
    ignores: ['android', 'ios', 'dist', 'docs', 'src/types/*.d.ts', 'public'],
  },
  {
    rules: {
      'no-console': ['error', { allow: ['log', 'warn', 'error'] }],
      'antfu/if-newline': 'off',
      'antfu/reasonable-newline': 'off',
      'antfu/top-level-function': 'off',
      'ts/no-use-before-define': ['error', { functions: false, classes: false, variables: false }],
      // A screen's record is handed down to be changed.
      'vue/no-mutating-props': ['error', { shallowOnly: true }],
      'test/consistent-test-it': ['error', { fn: 'test' }],
    },
  },
  {
    files: ['src/**/*.vue'],
    rules: {
      // Sizes and colours have their names in `src/style.css`.
      'vue/no-restricted-class': ['error', '/text-(\\d|\\[\\d)/', '/#[0-9a-f]{3}/i', '/(red|green|amber|orange|yellow|blue|slate)-\\d/'],
      'vue/no-restricted-syntax': ['error', { selector: 'VAttribute > VLiteral[value=/#[0-9A-Fa-f]{6}/]', message: 'Colours have their names in src/style.css.' }, { selector: 'VExpressionContainer Literal[value=/#[0-9A-Fa-f]{6}|(red|green|amber|orange|yellow|blue|slate)-\\d/]', message: 'Colours have their names in src/style.css.' }],
    },
  },
  ...layers.map(rulesOf),
)
