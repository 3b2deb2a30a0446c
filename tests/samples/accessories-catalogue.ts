import type { Sample } from '.'

export default [
  { route: '/pages-store/fittings/category/index', as: 'administrator' },
  { route: '/pages-store/fittings/category/one-edit', as: 'administrator', query: { id: 1, categoryName: '手机壳' } },
  { route: '/pages-store/fittings/category/two-edit', as: 'administrator', query: { oneCategoryId: 1, oneCategoryName: '手机壳', twoCategoryId: 6, twoCategoryName: '硅胶壳' } },
  { route: '/pages-store/fittings/sort/index', as: 'administrator', query: { id: 'all', categoryName: '全部一级分类' } },
  { route: '/pages-store/fittings/index/index', as: 'administrator' },
  { route: '/pages-store/fittings/index/index', as: 'administrator', query: { type: 'select' }, mode: 'picks' },
  { route: '/pages-store/fittings/add/index', as: 'administrator' },
  { route: '/pages-store/fittings/add/index', as: 'administrator', query: { id: 20 }, mode: 'edits' },
  { route: '/pages-store/fittings/print/index', as: 'administrator' },
  { route: '/pages-store/fittings/manual_enter_lib/index', as: 'administrator' },
] satisfies Sample[]
