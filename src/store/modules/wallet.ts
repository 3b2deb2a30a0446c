/*
 * Keeps one wallet account in a ref and in storage under one key, starting from the stored copy.
 */
import type { WalletAccount } from '@/records/wallet'
import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { storage } from '@/platform/storage'

export const useStoreWallet = defineStore('store-wallet-data', () => {
  const kept = storage.get<WalletAccount | string>('store-wallet')
  // One that can't be read is none.
  const Wallet = shallowRef<WalletAccount | ''>(typeof kept === 'object' && kept?.walletId ? kept : '')

  function setData(record: WalletAccount | '' | null | undefined) {
    // Null, '' and `{}` leave the account held so far as it is; emptying is left to `clearData`.
    if (!record || !Object.keys(record).length)
      return
    // The ref is shallow: changing a field inside the record triggers no watcher and isn't stored,
    // so pass a new record.
    Wallet.value = record
    storage.set('store-wallet', record)
  }

  function clearData() {
    console.log('clear wallet')
    Wallet.value = ''
    storage.remove('store-wallet')
  }

  return { Wallet, getWallet: computed(() => Wallet.value), setData, clearData }
})
