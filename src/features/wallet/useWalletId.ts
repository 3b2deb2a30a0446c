import { useStoreWallet } from '@/store/modules/wallet'

/** Of the wallet that the store has opened, as its home knows it. */
export function useWalletId() {
  const { getWallet: wallet } = useStoreWallet()
  return wallet ? wallet.walletId : undefined
}
