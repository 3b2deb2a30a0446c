/*
 * Lists the wallet's entry screens and its bank cards. Registration appears for a store that
 * registers again and for a new one; the card screens need the wallet id in `kept`, which the
 * others do without.
 */
import type { Sample } from '.'
import { kept } from './wallet-money'

export default [
  { route: '/pages-store/my/wallet/home/index', as: 'administrator' },
  { route: '/pages-store/my/wallet/introduction/index', as: 'administrator' },
  { route: '/pages-store/my/wallet/register/index', as: 'administrator', mode: 'again' },
  { route: '/pages-store/my/wallet/register/index', as: 'newStore', mode: 'first' },
  { route: '/pages-store/my/wallet/common/result', as: 'administrator', query: { pageParams: { title: '充值到账', title2: '1,000.00' } } },
  { route: '/pages-store/my/wallet/bankCard/index', as: 'administrator', kept },
  { route: '/pages-store/my/wallet/bankCard/addCard', as: 'administrator', kept },
] satisfies Sample[]
