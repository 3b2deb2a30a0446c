import { List } from 'vant'
import { createApp, h } from 'vue'
import 'vant/es/list/style/index'

/** The least that a screen of these libraries costs; `npm run bench` measures the app beside it. */
createApp(() => h(List, { finished: true }, () =>
  Array.from({ length: 10 }, (_, index) => h('div', { class: 'usable' }, `第${index + 1}行`)))).mount('#app')
