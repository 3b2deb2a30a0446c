import type { ApiReply, Id } from '@/records/reply'
import type { CapitalTrade, DepositFigures, WalletAccount, WalletCardChange, WalletCardType } from '@/records/wallet'
import { storeRequest } from '../client'

export const walletOperations = {
  getWalletInfo: () =>
    storeRequest.get<ApiReply<WalletAccount>>('/erp/wallet/info'),
  /** The application to open a wallet, as it was sent. */
  auditInfo: () =>
    storeRequest.get('/erp/wallet/auditInfo'),
  /** The phone number that the wallet's codes go to. */
  getTenantPhone: () =>
    storeRequest.get<ApiReply<string>>('/erp/wallet/getTenantPhone'),
  checkCode: (query: { code: string, phone: string }) =>
    storeRequest.get('/erp/wallet/checkCode', { params: query }),
  /** Whether there is a payment password. */
  checkPwdSetting: (query: { walletId: Id }) =>
    storeRequest.get<ApiReply<boolean>>('/erp/wallet/checkPwdSetting', { params: query }),
  settingPwd: (wallet: { walletId: Id, password: string }) =>
    storeRequest.post('/erp/wallet/settingPwd', wallet),

  getBankList: (query: { walletId: Id, type: WalletCardType }) =>
    storeRequest.get<ApiReply<unknown[]>>('/erp/wallet/getBankList', { params: query }),
  buildCard: (card: WalletCardChange) =>
    storeRequest.post('/erp/wallet/buildCard', card),

  rateConfig: (query: { type: 1 }) =>
    storeRequest.get('/erp/wallet/rateConfig', { params: query }),
  /** Where to transfer the money (fen); "0" asks for a transfer that is still open. */
  topUp: (query: { walletId: Id, money: number | string }) =>
    storeRequest.get('/erp/wallet/topUp', { params: query }),
  capitalTrade: (trade: CapitalTrade) =>
    storeRequest.post('/erp/wallet/capitalTrade', trade),
  bondInfo: (query: { walletId: Id }) =>
    storeRequest.get<ApiReply<DepositFigures>>('/erp/wallet/bondInfo', { params: query }),
}
