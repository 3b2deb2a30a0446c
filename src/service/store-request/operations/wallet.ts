import type { Id } from '@/records/reply'
import type { CapitalTrade, DepositFigures, WalletAccount, WalletCardChange, WalletCardType } from '@/records/wallet'
import { storeRequest } from '../client'

export const walletOperations = {
  getWalletInfo: () =>
    storeRequest.record<WalletAccount>('/erp/wallet/info'),
  /** The application to open a wallet, as it was sent. */
  auditInfo: () =>
    storeRequest.get('/erp/wallet/auditInfo'),
  /** The phone number that the wallet's codes go to. */
  getTenantPhone: () =>
    storeRequest.record<string>('/erp/wallet/getTenantPhone'),
  checkCode: (query: { code: string, phone: string }) =>
    storeRequest.get('/erp/wallet/checkCode', { params: query }),
  /** Whether there is a payment password. */
  checkPwdSetting: (query: { walletId: Id }) =>
    storeRequest.record<boolean>('/erp/wallet/checkPwdSetting', { params: query }),
  settingPwd: (wallet: { walletId: Id, password: string }) =>
    storeRequest.post('/erp/wallet/settingPwd', wallet),

  getBankList: (query: { walletId: Id, type: WalletCardType }) =>
    storeRequest.list<unknown>('/erp/wallet/getBankList', { params: query }),
  buildCard: (card: WalletCardChange) =>
    storeRequest.post('/erp/wallet/buildCard', card, { seenIn: '钱包' }),

  rateConfig: (query: { type: 1 }) =>
    storeRequest.get('/erp/wallet/rateConfig', { params: query }),
  /** Where to transfer the money (fen); "0" asks for a transfer that is still open. */
  topUp: (query: { walletId: Id, money: number | string }) =>
    storeRequest.get('/erp/wallet/topUp', { params: query }),
  capitalTrade: (trade: CapitalTrade) =>
    storeRequest.post('/erp/wallet/capitalTrade', trade, { seenIn: '钱包-明细' }),
  bondInfo: (query: { walletId: Id }) =>
    storeRequest.record<DepositFigures>('/erp/wallet/bondInfo', { params: query }),
}
