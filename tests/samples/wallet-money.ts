/*
 * Lists the wallet screens for money and password. Each of them starts with `kept`, the state that
 * would otherwise come from a visit to the wallet's home; wallet.ts takes the same value for its
 * bank card screens.
 */
import type { Sample } from '.'

/** As its home has left it. */
export const kept = { 'store-wallet': { walletId: 1 } }

/**
 * The samples share one `kept` object, so whoever changes it for one changes it for the others.
 */
export default [
  { route: '/pages-store/my/wallet/recharge/index', as: 'administrator', kept },
  { route: '/pages-store/my/wallet/withdrawal/index', as: 'administrator', kept },
  { route: '/pages-store/my/wallet/priceChange/index', as: 'administrator', kept },
  { route: '/pages-store/my/wallet/ensurePrice/index', as: 'administrator', kept },
  { route: '/pages-store/my/wallet/ensurePrice/recharge', as: 'administrator', kept },
  { route: '/pages-store/my/wallet/ensurePrice/withdrawal', as: 'administrator', kept },
  { route: '/pages-store/my/wallet/priceDetails/index', as: 'administrator', kept },
  { route: '/pages-store/my/wallet/priceDetails/details', as: 'administrator', kept, query: { id: 1 } },
  { route: '/pages-store/my/wallet/password/index', as: 'administrator', kept },
  { route: '/pages-store/my/wallet/password/reset', as: 'administrator', kept },
] satisfies Sample[]
