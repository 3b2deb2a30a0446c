/*
 * Opens the store list and its edit form, empty for two roles and once for an existing store. The
 * `mode` inside `query` reaches the screen.
 */
import type { Sample } from '.'

export default [
  { route: '/pages-store/my/store/index', as: 'administrator' },
  { route: '/pages-store/my/store/edit', as: 'administrator', query: { mode: 'add' }, mode: 'add' },
  { route: '/pages-store/my/store/edit', as: 'administrator', query: { mode: 'edit', id: 1, name: '华强北总店' }, mode: 'edit' },
  { route: '/pages-store/my/store/edit', as: 'clerk', query: { mode: 'add' }, mode: 'add' },
] satisfies Sample[]
