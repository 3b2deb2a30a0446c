import type { Sample } from '.'

export default [
  { route: '/pages-store/my/enter-channels/index', as: 'administrator' },
  { route: '/pages-store/my/enter-channels/index', as: 'administrator', query: { source: 'select', selectId: 2, channelName: '华强北批发档口' }, mode: 'picker' },
  { route: '/pages-store/my/out-channels/index', as: 'administrator' },
  { route: '/pages-store/my/out-channels/index', as: 'administrator', query: { source: 'select', selectId: 8, channelName: '张伟' }, mode: 'picker' },
  { route: '/pages-company/my/procurChannels/supplier/index', as: 'company' },
  { route: '/pages-company/my/procurChannels/supplier/index', as: 'company', query: { type: 2 }, mode: 'customers' },
] satisfies Sample[]
