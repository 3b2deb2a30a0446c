/*
 * Opens the channel lists of a store and a company, the company's manage screens, and its form for
 * adding a channel. The same form also shows a known channel, which is taken from the back-office
 * data and passed whole in the query.
 */
import type { Sample } from '.'
import { companyChannels } from '#back-office/data/channels'

/** With an address, an account and a fee. */
const customer = companyChannels.find(({ businessType, provinceCode, enable }) => businessType === 2 && provinceCode && enable === 'Y')!

/**
 * The store's lists come twice, plain and as a picker with one entry handed in. The customer
 * lookup does not throw when nothing matches; the detail row would then carry no channel, so the
 * data must keep one that fits.
 */
export default [
  { route: '/pages-store/my/enter-channels/index', as: 'administrator' },
  { route: '/pages-store/my/enter-channels/index', as: 'administrator', query: { source: 'select', selectId: 2, channelName: '华强北批发档口' }, mode: 'picker' },
  { route: '/pages-store/my/out-channels/index', as: 'administrator' },
  { route: '/pages-store/my/out-channels/index', as: 'administrator', query: { source: 'select', selectId: 8, channelName: '张伟' }, mode: 'picker' },
  { route: '/pages-company/my/procurChannels/supplier/index', as: 'company' },
  { route: '/pages-company/my/procurChannels/supplier/index', as: 'company', query: { type: 2 }, mode: 'customers' },
  { route: '/pages-company/manage/index', as: 'company', query: { type: 'supplier' } },
  { route: '/pages-company/manage/addedForm/index', as: 'company', query: { key: 'supplier' } },
  { route: '/pages-company/manage/addedForm/index', as: 'company', query: { key: 'custom', channel: customer }, mode: 'detail' },
] satisfies Sample[]
