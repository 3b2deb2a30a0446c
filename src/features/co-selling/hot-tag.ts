import type { Edition } from '../edition'
import { ref } from 'vue'
import { useCompanyAuthStore } from '@/store/modules/auth'
import { companyEdition } from '../edition'
import { getWaitingOrders } from './requests'

/** What stands above the way to co-selling: that orders wait, or that one can still register. Empty while neither holds. */
export async function readHotTag(edition: Edition) {
  const [{ data: status }, { data: orders }, { msg: registration }] = await Promise.all([
    edition.api.getSyncSellStatus(),
    getWaitingOrders(edition),
    edition.api.getConfigKey('tongshou.open'),
  ])
  if (!(status?.isOpen ? Number(orders) : registration === 'true'))
    return ''
  return Number(orders) ? `新订单${orders}个` : '一机六卖，抢先报名'
}

let last = { token: '', text: '' }

/** For a company's tab bars, of which each tab has its own: what the last one told stands until the new one knows better. */
export function useCompanyHotTag() {
  const { token } = useCompanyAuthStore()
  const tag = ref(last.token === token ? last.text : '')
  readHotTag(companyEdition).then((text) => {
    tag.value = text
    last = { token, text }
  })
  return tag
}
