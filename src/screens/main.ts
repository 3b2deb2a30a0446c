import EntryScreen from '@/pages/common/init/index.vue'
import SignIn from '@/pages/common/login/index.vue'
import Home from '@/pages/mall/index/index.vue'

/** A file with a capital first letter, or in a folder `components`, is a part of the screen beside it. */
const screens: Record<string, () => Promise<unknown>> = {
  ...import.meta.glob(['/src/pages/**/[a-z]*.vue', '!**/components/**', '!/src/pages/common/{init,login}/index.vue', '!/src/pages/mall/index/index.vue']),
  // One of these comes first, so they come with the app itself.
  '/src/pages/common/init/index.vue': async () => ({ default: EntryScreen }),
  '/src/pages/common/login/index.vue': async () => ({ default: SignIn }),
  '/src/pages/mall/index/index.vue': async () => ({ default: Home }),
}

export default screens
