/*
 * Opens the finance screen, both debt lists, and the details of one channel, whose title travels
 * beside its id.
 */
import type { Sample } from '.'

export default [
  { route: '/pages/finance/index/index', as: 'administrator' },
  { route: '/pages-store/finance/receivable/index', as: 'administrator' },
  { route: '/pages-store/finance/cope-with/index', as: 'administrator' },
  { route: '/pages-store/finance/details/index', as: 'administrator', query: { type: 1, title: '远望数码城A203', channelId: 5 } },
] satisfies Sample[]
