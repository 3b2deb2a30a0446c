import type { Edition } from '../edition'
import type { UploadsOptions } from '@/composables/useUploads'
import type { Way } from '@/framework'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import type { XianyuMachine } from '@/records/xianyu'
import { CompanyApi } from '@/service/company-request'
import { StoreApi } from '@/service/store-request'
import { amountMasks } from '@/utils/common/amounts'
import { hasSensitivityData } from '@/utils/common/hasSensitivityData'
import { companyEdition, storeEdition } from '../edition'

/** What differs between the Xianyu of the two editions. */
export interface XianyuEdition extends Edition {
  /** Above the counts on the shop's screen. */
  countsTitle: string
  /** What the last warning says before an account is linked. */
  linkWarnings: string[]
  /** `msg` is the address of a page for the system browser. A dealer's first shop has no id yet. */
  authorise: (storeId: Id | undefined) => Promise<{ msg?: string }>
  /**
   * A store has an address to send from for each shop, shows its lists a shop after another, and edits and publishes goods
   * on the spot. A company has one address, sees the first shop only, and publishes where it chooses the platforms.
   */
  perShop: boolean
  /** Where shops are linked, and authorised anew. */
  shops: Way
  upload: UploadsOptions['upload']
  /** What the dealer ends the description of new goods with. */
  customText: () => Promise<string>
  /** What the machine has cost, as far as the user may know. */
  costOf: (machine: XianyuMachine) => Amount | null | undefined
}

export const storeXianyu: XianyuEdition = {
  ...storeEdition,
  countsTitle: '闲鱼同售',
  linkWarnings: ['关联闲鱼店铺后'],
  authorise: storeId => StoreApi.getXyStoreAuthorizeLink({ storeId }),
  perShop: true,
  shops: ['/pages-store/tongshou/index/index', { tabIndex: 0 }],
  upload: StoreApi.uploadFile,
  customText: async () => (await StoreApi.getDesc()).data ?? '',
  costOf: ({ totalCost }) => totalCost,
}

export const companyXianyu: XianyuEdition = {
  ...companyEdition,
  countsTitle: '商品 / 订单',
  linkWarnings: ['请使用闲鱼账号密码授权', '关联闲鱼店铺后'],
  authorise: storeId => CompanyApi.getXyStoreAuthorizeQrCode({ storeId }),
  perShop: false,
  shops: '/pages-company/xianyu/store/index',
  upload: CompanyApi.uploadFile,
  customText: async () => '',
  costOf: ({ purchaseAmount }) => hasSensitivityData(['totalCost']) ? purchaseAmount : amountMasks.company,
}
