import type { StoreTables } from '../table'
import type { Id } from '@/records/reply'
import type { WalletAccount } from '@/records/wallet'
import { table } from '../table'

declare module '../table' {
  interface StoreTables {
    wallets: Table<WalletAccount & { tenantId: Id, status: number }>
  }
}

export const store = (): Partial<StoreTables> => ({
  wallets: table('walletId', [
    { walletId: 1, tenantId: 1, status: 5, buyCapitalBalance: 1268050, sellCapitalBalance: 352000, balanceAll: 1620050 },
  ]),
})
