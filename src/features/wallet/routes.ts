import type { WalletResult } from './result'
import type { Id } from '@/records/reply'
import type { WalletCardType } from '@/records/wallet'

declare module '@/framework/routes' {
  interface ScreenQueries {
    /** A record, or its JSON as text. `walletResult` makes it. */
    '/pages-store/my/wallet/common/result': { pageParams?: Partial<WalletResult> | string }
    '/pages-store/my/wallet/bankCard/addCard': { cardType?: WalletCardType }
    '/pages-store/my/wallet/priceDetails/details': { id: Id }
  }
}
