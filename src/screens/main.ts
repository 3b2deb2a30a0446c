import EntryScreen from '@/pages/common/init/index.vue'

/** A file with a capital first letter, or in a folder `components`, is a part of the screen beside it. */
const screens: Record<string, () => Promise<unknown>> = {
  ...import.meta.glob(['/src/pages/**/[a-z]*.vue', '!**/components/**', '!/src/pages/common/init/index.vue']),
  // Always the first screen, so it comes with the app itself.
  '/src/pages/common/init/index.vue': async () => ({ default: EntryScreen }),
}

export default screens
