import type { ApiReply, Id } from '@/records/reply'
import type { CapitalTrade, DepositFigures, RechargeRate, StoredWalletApplication, TopUpTransfer, WalletAccount, WalletBankCard, WalletCardChange, WalletCardType } from '@/records/wallet'
import { storeRequest } from '../client'

export const walletOperations = {
  getWalletInfo: () =>
    storeRequest.record<WalletAccount>('/erp/wallet/info'),
  /** The application to open a wallet, as it was sent. */
  auditInfo: () =>
    storeRequest.get<ApiReply<StoredWalletApplication | null>>('/erp/wallet/auditInfo'),
  /** The phone number that the wallet's codes go to. */
  getTenantPhone: () =>
    storeRequest.record<Id>('/erp/wallet/getTenantPhone'),
  /** Rejects when it is the wrong one. */
  checkCode: (query: { code: string, phone: string }) =>
    storeRequest.get('/erp/wallet/checkCode', { params: query }),
  /** Whether there is a payment password. */
  async checkPwdSetting(query: { walletId: Id }) {
    const { data, ...reply } = await storeRequest.get<ApiReply<boolean | null>>('/erp/wallet/checkPwdSetting', { params: query })
    return { ...reply, data: data === true }
  },
  /** Only `data` true is a success. */
  settingPwd: (wallet: { walletId: Id, password: string }) =>
    storeRequest.post<ApiReply<boolean | null>>('/erp/wallet/settingPwd', wallet),

  getBankList: (query: { walletId: Id, type: WalletCardType }) =>
    storeRequest.list<WalletBankCard>('/erp/wallet/getBankList', { params: query }),
  /** A card that is to be bound is listed only once the bank has checked it. */
  buildCard: (card: WalletCardChange) =>
    storeRequest.post('/erp/wallet/buildCard', card, card.oprType === 1 ? { ifLost: '可能已经提交成功，银行卡通过校验后会出现在“银行卡管理”中，请勿重复提交。' } : {}),

  rateConfig: (query: { type: 1 }) =>
    storeRequest.record<RechargeRate>('/erp/wallet/rateConfig', { params: query }),
  /** A transfer that is still open; no money asks for it. */
  getOpenTopUp: (walletId: Id) =>
    storeRequest.get<ApiReply<TopUpTransfer | null>>('/erp/wallet/topUp', { params: { walletId, money: '0' } }),
  /** Where to transfer the money (fen). */
  topUp: (query: { walletId: Id, money: string }) =>
    storeRequest.saveByGet<ApiReply<TopUpTransfer | null>>('/erp/wallet/topUp', query),
  /** Money that goes from sell funds into the deposit is the only one that doesn't show among the buy funds' movements. */
  capitalTrade: (trade: CapitalTrade) =>
    storeRequest.post('/erp/wallet/capitalTrade', trade, { seenIn: `钱包-资金明细-${trade.type === 2 ? '卖货' : '采货'}` }),
  /** The deposit. Without any, nothing has to be paid yet. */
  bondInfo: (query: { walletId: Id }) =>
    storeRequest.figures<DepositFigures>('/erp/wallet/bondInfo', { params: query }),
}
