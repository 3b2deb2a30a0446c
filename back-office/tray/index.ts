import { createApp } from 'vue'
import DemoTray from './DemoTray.vue'

/** Shows the demo's own panel beside the phone frame. */
export function mountTray() {
  const element = document.createElement('div')
  document.body.append(element)
  createApp(DemoTray).mount(element)
}
