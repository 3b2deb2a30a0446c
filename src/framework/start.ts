import type { Plugin } from 'vue'
import type { FrameworkSettings } from './stack'
import { createApp } from 'vue'
import AppFrame from './components/AppFrame.vue'
import { fail, failTap, forgiveReported } from './errors'
import { resetFeedback } from './feedback'
import { startStack } from './stack'

/** How Vue calls what a tap has started: in words while developing, by number in a release. */
const behindTap = /event handler$|#runtime-[56]$/

/** Mounts the phone frame, empty until a screen is launched; returns what takes it away. */
export function startFrame(element: Element, settings: FrameworkSettings, plugin: Plugin) {
  const app = createApp(AppFrame).use(plugin)
  app.config.errorHandler = (error, _, source) => behindTap.test(source) ? failTap(error) : fail(error)
  // Only while developing: a component that is misspelled, a property that is missing.
  app.config.warnHandler = message => fail(new Error(message))
  resetFeedback()
  startStack(settings)
  forgiveReported()
  app.mount(element)
  return () => app.unmount()
}
