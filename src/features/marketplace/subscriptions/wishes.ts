/*
 * Tells which properties of a model a subscription can name, and fetches the choices for each.
 * Both editions answer with groups whose `value` is a `Wish`, so a caller needn't know which
 * catalogue they came from. A store's groups are only filtered, while a company's are also renamed
 * and joined by the marketplace's grades.
 */
import type { Edition } from '../../edition'
import type { ProductPropertyGroup } from '@/records/catalogue'
import type { Id } from '@/records/reply'
import { CompanyApi } from '@/service/company-request'
import { StoreApi } from '@/service/store-request'
import { companyEdition } from '../../edition'
import { getGrades } from '../offers/offers'

export type Wish = 'memory' | 'color' | 'buyChannel' | 'fineness' | 'batteryHealth' | 'systemVersion'

/** What a subscription can say of its model. */
interface Wishes {
  fields: readonly Wish[]
  /** With the subscription's names for them. */
  getGroups: (productId: Id) => Promise<ProductPropertyGroup[]>
}

const ofBoth = ['memory', 'color', 'buyChannel', 'fineness', 'batteryHealth'] as const
const ofStores = [...ofBoth, 'systemVersion'] as const

/** A company's catalogue has names of its own. */
const companyFields: Record<string, string> = { memory: 'memory', color: 'color', buy_channel: 'buyChannel', battery_health: 'batteryHealth' }

export const wishesOf: Record<Edition['name'], Wishes> = {
  store: {
    fields: ofStores,
    // Groups with a `value` outside `ofStores` are dropped; the rest pass unchanged.
    async getGroups(productId) {
      const { data } = await StoreApi.getPropertyAll(productId)
      return data.filter(({ value }) => (ofStores as readonly string[]).includes(value))
    },
  },
  company: {
    fields: ofBoth,
    /** The grades are the marketplace's. */
    async getGroups(productId) {
      // Both are asked for at once, and if either fails there are no groups. `buy_channel` comes
      // out as `buyChannel`; a `fineness` of the catalogue's own would fall away, as
      // `companyFields` lacks it.
      const [{ data }, grades] = await Promise.all([CompanyApi.getProductPropertyAll(productId), getGrades(companyEdition)])
      return [
        ...data.filter(({ value }) => value in companyFields).map(group => ({ ...group, value: companyFields[group.value]! })),
        { key: '成色', value: 'fineness', list: grades.map(value => ({ value })) },
      ]
    },
  },
}
