import type { Sample } from '.'

const info = { id: 104, channelId: 24, channelName: '东莞同行刘总', name: '刘总', phone: '13466667777', city: ['440000', '441900', '441999'], cityStr: '广东省/东莞市/东莞市', detailAddress: '长安镇长青南路303号地王广场1楼', fullAddress: '', isDefault: false }

const parcel = { id: 5001, logisticsNo: 'JD2277100200300', logisticsType: '2', type: '5', remark: '5台小米手机' }

export default [
  { route: '/pages-company/pvk/index', as: 'company' },
  { route: '/pages-company/pvk/index', as: 'marketCompany' },
  { route: '/pages-company/pvk/select-machine', as: 'company' },
  { route: '/pages-company/pvk/details/index', as: 'company', query: parcel },
  { route: '/pages-company/pvk/details/index', as: 'company', query: { ...parcel, id: 5015, type: '4' }, mode: 'machines' },
  { route: '/pages-company/pvk/address-send', as: 'company' },
  { route: '/pages-company/pvk/address-receive', as: 'company', query: { type: 0 } },
  { route: '/pages-company/pvk/address-new-send', as: 'company' },
  { route: '/pages-company/pvk/address-new-receive', as: 'company' },
  { route: '/pages-company/pvk/address-new-receive', as: 'company', query: { info }, mode: 'edit' },
] satisfies Sample[]
