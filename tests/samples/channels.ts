import type { Sample } from '.'
import { companyChannels } from '#back-office/data/channels'

/** With an address, an account and a fee. */
const customer = companyChannels.find(({ businessType, provinceCode, enable }) => businessType === 2 && provinceCode && enable === 'Y')!
const address = { id: 104, channelId: 24, name: '刘总', phone: '13466667777', city: ['440000', '441900', '441999'], cityStr: '广东省/东莞市/东莞市', detailAddress: '长安镇长青南路303号地王广场1楼', fullAddress: '', isDefault: false }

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
  { route: '/pages-company/manage/addedForm/address-receive', as: 'company', query: { channelId: customer.channelId } },
  { route: '/pages-company/manage/addedForm/address-new-send', as: 'company', query: { channelId: customer.channelId } },
  { route: '/pages-company/manage/addedForm/address-new-receive', as: 'company', query: { info: address } },
] satisfies Sample[]
