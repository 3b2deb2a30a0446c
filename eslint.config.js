import antfu from '@antfu/eslint-config'

/** Imports point one way: screens → features and components → service, store → framework → platform. */
const layers = [
  ['src/platform', ['framework', 'service', 'store', 'utils', 'components', 'composables', 'features', 'pages*']],
  ['src/framework', ['service', 'store', 'utils', 'components', 'composables', 'features', 'pages*']],
  ['src/{service,store,utils}', ['components', 'composables', 'features', 'pages*']],
  ['src/{components,composables,features}', ['pages*']],
  ['src/records', ['platform', 'framework', 'service', 'store', 'utils', 'components', 'composables', 'features', 'pages*']],
]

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
      'vue/no-restricted-class': ['error', '/text-(\\d|\\[\\d)/', '/#[0-9a-f]{3}/i', '/(red|green|amber|orange|yellow|blue)-\\d/'],
      'vue/no-restricted-syntax': ['error', { selector: 'VAttribute > VLiteral[value=/#[0-9A-Fa-f]{6}/]', message: 'Colours have their names in src/style.css.' }, { selector: 'VExpressionContainer Literal[value=/#[0-9A-Fa-f]{6}/]', message: 'Colours have their names in src/style.css.' }],
    },
  },
  {
    files: ['src/**'],
    ignores: ['src/main.ts'],
    rules: {
      'no-restricted-imports': ['error', { patterns: [{ group: ['#back-office/*', '#tests/*'], message: 'The app knows neither its demo back office nor its tests.' }] }],
    },
  },
  ...layers.map(([folder, above]) => ({
    files: [`${folder}/**`],
    rules: {
      'no-restricted-imports': ['error', {
        patterns: [
          { group: above.map(name => `@/${name}`).concat(above.map(name => `@/${name}/**`)), message: 'This layer lies above; imports point down.' },
          { group: ['#back-office/*', '#tests/*'], message: 'The app knows neither its demo back office nor its tests.' },
        ],
      }],
    },
  })),
)
