import type { Sample } from '.'

export default [
  { route: '/pages-store/my/enter-channels/index', as: 'administrator' },
  { route: '/pages-store/my/enter-channels/index', as: 'administrator', query: { source: 'select', selectId: 2, channelName: '华强北批发档口' }, mode: 'picker' },
  { route: '/pages-store/my/out-channels/index', as: 'administrator' },
  { route: '/pages-store/my/out-channels/index', as: 'administrator', query: { source: 'select', selectId: 8, channelName: '张伟' }, mode: 'picker' },
  { route: '/pages-store/my/store/index', as: 'administrator' },
  { route: '/pages-store/my/store/edit', as: 'administrator', query: { mode: 'add' }, mode: 'add' },
  { route: '/pages-store/my/store/edit', as: 'administrator', query: { mode: 'edit', id: 1, name: '华强北总店' }, mode: 'edit' },
  { route: '/pages-store/my/store/edit', as: 'clerk', query: { mode: 'add' }, mode: 'add' },
] satisfies Sample[]
