import type { ApiReply, Id } from '@/records/reply'
import type { BankOption, CapitalFlowDetail, CapitalFlowQuery, CapitalFlowRow, DepositFigures, RecognisedDocument, StoredWalletApplication, WalletApplicationRequest, WalletPublicAccount, Withdrawal, WithdrawalRate } from '@/records/wallet'
import { storeRequest } from '@/service/store-request/client'

export const getOpenStatus = () =>
  storeRequest.record<number>('/erp/wallet/openStatus')

/** There has to be a deposit before any of it can be taken back. */
export const getPaidDeposit = (walletId: Id) =>
  storeRequest.record<DepositFigures>('/erp/wallet/bondInfo', { params: { walletId } })

/** What the back office knows of a store that hasn't applied yet. */
export const getMerchantInformation = () =>
  storeRequest.get<ApiReply<StoredWalletApplication | null>>('/erp/wallet/merchantInformation')

/** Only `data` true is a success. */
export const sendApplication = (application: WalletApplicationRequest) =>
  storeRequest.post<ApiReply<boolean | null>>('/erp/wallet/auditSubmit', application, { seenIn: '我的-我的钱包' })

export const readLicence = (url: string) =>
  storeRequest.get<ApiReply<RecognisedDocument | null>>('/erp/wallet/businessLicense', { params: { url } })

export const readIdentityCard = (url: string) =>
  storeRequest.get<ApiReply<RecognisedDocument | null>>('/erp/wallet/idCardInfo', { params: { url } })

/** `type` 0 banks, 1 the branches of the rural credit cooperatives. */
export const getBanks = (query: { keyWord: string, type: 0 | 1 }) =>
  storeRequest.list<BankOption>('/erp/wallet/backingBank', { params: query })

export const getPublicAccount = () =>
  storeRequest.record<WalletPublicAccount>('/erp/wallet/getPublicAccount')

export const cancelTopUp = (id: Id) =>
  storeRequest.saveByGet('/erp/wallet/unCodeCancel', { id })

/** `data` true: the money has come. */
export const hasArrived = (transfer: { walletId: Id, id: Id }) =>
  storeRequest.get<ApiReply<boolean | null>>('/erp/wallet/moneyToAccount', { params: transfer })

/** `data` true: it is the right one. */
export const checkPassword = (attempt: { walletId: Id, password: string }) =>
  storeRequest.get<ApiReply<boolean | null>>('/erp/wallet/payPwsVer', { params: attempt })

export const getWithdrawalRates = () =>
  storeRequest.record<WithdrawalRate[]>('/erp/wallet/rateList')

/** Only `data` true is a success. */
export const withdraw = (withdrawal: Withdrawal) =>
  storeRequest.post<ApiReply<boolean | null>>('/erp/wallet/withdraw', withdrawal, { seenIn: '钱包-资金明细-卖货' })

export const getCapitalFlow = (query: CapitalFlowQuery) =>
  storeRequest.page<CapitalFlowRow>('/erp/wallet/capitalFlowList', { body: query })

export const getCapitalFlowDetail = (id: Id) =>
  storeRequest.record<CapitalFlowDetail>('/erp/wallet/capitalFlowInfo', { params: { id } })
