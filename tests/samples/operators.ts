/*
 * Opens the list of operators, the form to add or edit one, and the screen of their rights.
 */
import type { Sample } from '.'

const rules = { isCost: 0, isWholesale: 1, isRetail: 1, accountDetail: 0, xyView: 0, viewScope: 1, updateScope: 1, delScope: 1, findGoods: 0, sellData: 0 }

/**
 * In the last row viewScope must come after the spread, or the 1 from rules would win over the 2.
 */
export default [
  { route: '/pages-store/my/account/index', as: 'administrator' },
  { route: '/pages-store/my/account/edit', as: 'administrator', query: { mode: 'add' }, mode: 'add' },
  { route: '/pages-store/my/account/edit', as: 'administrator', query: { mode: 'edit', userId: 2 }, mode: 'edit' },
  { route: '/pages-store/my/account/rules', as: 'administrator', query: { ...rules, userId: '' }, mode: 'new operator' },
  { route: '/pages-store/my/account/rules', as: 'administrator', query: { ...rules, viewScope: 2, userId: 2 }, mode: 'operator' },
] satisfies Sample[]
