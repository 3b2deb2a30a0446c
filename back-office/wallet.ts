import type { FundMove, Pool, StoreWallet, WalletMovement } from './data/wallet'
import type { StoreTables } from './table'
import { feeOf } from '@/features/wallet/fees'
import { now } from '@/utils/common/times'
import { rechargeRate, sidesOf } from './data/wallet'
import { refuse } from './reply'

type Movements = Pick<StoreTables, 'walletMovements'>

/** What a pool held after a movement, or holds now. */
export const balanceOf = ({ walletMovements }: Movements, { tenantId }: { tenantId: StoreWallet['tenantId'] }, pool: Pool, until?: WalletMovement) =>
  walletMovements.of(tenantId).filter(side => side.pool === pool && !(until && Number(side.id) > Number(until.id))).reduce((fen, { change }) => fen + change, 0)

export const isFen = (money: number) => Number.isSafeInteger(money) && money > 0

/** The only way that money takes. Amounts come as the app sends them, and may be anything. */
export function moveFunds(tables: Movements, wallet: StoreWallet, move: Omit<FundMove, 'submitTime'>) {
  const { money, from, fee = 0 } = move
  if (!isFen(money) || money <= fee)
    refuse('金额不正确')
  if (from && money > balanceOf(tables, wallet, from))
    refuse('余额不足')
  for (const side of sidesOf(wallet.tenantId, { ...move, submitTime: now() }))
    tables.walletMovements.insert(side)
}

/** Money has come in from a bank: a short deposit is filled first. */
export function takeRecharge(tables: Movements, wallet: StoreWallet, recharge: { operType: 2 | 3, money: number, payAccountInfo: string }) {
  const fee = feeOf(recharge.money, rechargeRate)
  moveFunds(tables, wallet, { ...recharge, to: 'buy', fee, payTypeName: '银行卡转账' })
  const short = Math.min(wallet.minDeposit - balanceOf(tables, wallet, 'deposit'), recharge.money - fee)
  if (short > 0)
    moveFunds(tables, wallet, { operType: 7, from: 'buy', to: 'deposit', money: short })
}

/** As people tell cards apart. */
export const cardName = ({ bankName, bankCard }: { bankName: string, bankCard: string }) => `${bankName}（${bankCard.slice(-4)}）`
