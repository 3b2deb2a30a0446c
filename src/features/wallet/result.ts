import type { Way } from '@/framework'

/** What the wallet's result page shows, and what its button does. */
export interface WalletResult {
  /** Any other has no picture. */
  icon: string
  title: string
  /** An amount, as text. */
  title2: string
  describe: string
  btnType: string
  /** How many screens "back" goes back. */
  backNum: number
  /** Where "jump" leads, and whether it takes the page's place. */
  jumpUrl: string
  jumpType: string
  btnText: string
  btnColor: string
}

type Shown = Pick<WalletResult, 'title'> & Partial<Pick<WalletResult, 'title2' | 'describe' | 'btnText' | 'backNum'>>

/** The end of whatever a store does with its wallet: `leave({ redirect: walletResult({ title: '充值完成', title2: '1,000.00' }) })`. */
export const walletResult = (shown: Shown): Way =>
  ['/pages-store/my/wallet/common/result', { pageParams: { btnColor: '#eeeeee', ...shown } }]
