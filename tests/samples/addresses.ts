/*
 * Opens the address screens of a store and a company: lists, forms for sending and receiving, and
 * a form filled in for editing. One channel is looked up by name, and its id goes both into the
 * rows of a single channel and into the address to edit, so the two agree.
 */
import type { Sample } from '.'
import { companyChannels } from '#back-office/data/channels'

/**
 * Needs a channel of exactly this name in the data. Without it the destructuring throws as the
 * file loads, and index.ts, which loads the files eagerly, fails with it.
 */
const { channelId, channelName } = companyChannels.find(({ channelName }) => channelName === '东莞同行刘总')!
/**
 * The three codes in city run in the order of the three names in cityStr, broadest first.
 */
const info = { id: 104, channelId, channelName, name: '刘总', phone: '13466667777', city: ['440000', '441900', '441999'], cityStr: '广东省/东莞市/东莞市', detailAddress: '长安镇长青南路303号地王广场1楼', fullAddress: '', isDefault: false }

export default [
  { route: '/pages-store/my/address/index/index', as: 'administrator' },
  { route: '/pages-store/my/address/add/index', as: 'administrator' },
  { route: '/pages-company/pvk/address-send', as: 'company' },
  { route: '/pages-company/pvk/address-receive', as: 'company', query: { type: 0 } },
  { route: '/pages-company/pvk/address-new-send', as: 'company' },
  { route: '/pages-company/pvk/address-new-receive', as: 'company' },
  { route: '/pages-company/pvk/address-new-receive', as: 'company', query: { info }, mode: 'edit' },
  { route: '/pages-company/manage/addedForm/address-receive', as: 'company', query: { channelId } },
  { route: '/pages-company/manage/addedForm/address-new-send', as: 'company', query: { channelId } },
  { route: '/pages-company/manage/addedForm/address-new-receive', as: 'company', query: { info } },
] satisfies Sample[]
