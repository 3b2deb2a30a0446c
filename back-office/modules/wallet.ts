/*
 * Serves the store's wallet: applying for it, its password and cards, top-ups, transfers between
 * pools, withdrawals and the list of movements. Most requests about money or cards first call
 * `opened`, which insists on status 5. Balances come from `balanceOf` and transfers go through
 * `moveFunds`, so no handler here changes a balance by itself. Two proofs are kept on the wallet
 * between requests: `codeProven` after a text message code and `passwordProven` after the payment
 * password, each cleared by the action that uses it. New cards, open top-ups and withdrawals then
 * wait for the bank's tasks.
 */
import type { StoreWallet, WalletMovement } from '../data/wallet'
import type { Call, Operations } from '../operation'
import type { Id } from '@/records/reply'
import type { CapitalFlowDetail, CapitalFlowRow, TopUpTransfer, WalletApplicationRequest } from '@/records/wallet'
import { feeOf } from '@/features/wallet/fees'
import { banks, branches, moveNames, publicAccount, rechargeRate, withdrawalRates } from '../data/wallet'
import { ok, refuse } from '../reply'
import { balanceOf, cardName, isFen, moveFunds } from '../wallet'
import { redeemCode } from './account-codes'

type StoreCall = Call<'store'>

/** The store's own, once it is open. */
const opened = ({ own }: StoreCall, walletId: unknown): StoreWallet =>
  own.wallets.find({ walletId: walletId as Id, status: 5 }) ?? refuse('钱包未开通')

/**
 * Empty if the store has no administrator or that user has no number.
 */
const tenantPhone = ({ own }: StoreCall) => own.users.find({ tenantAdmin: true })?.phonenumber ?? ''

/**
 * The list serves twice, for the check and for the copy, so a field added here becomes both
 * required and stored.
 */
const texts = ['companyLicenseImage', 'idCardImage', 'idCardImageBack', 'idCardHandImage', 'idCardHandImageBack', 'companyName', 'companyId', 'idName', 'idCard', 'authPhone', 'buyCapitalBankOpenName', 'buyCapitalCardId', 'sellCapitalBankOpenName', 'sellCapitalCardId'] as const

function applicationOf(sent: WalletApplicationRequest) {
  if (texts.some(field => !sent[field]))
    refuse('申请资料不完整')
  const { auditType, buyBuildCardType, sellBuildCardType } = sent
  // Copies named fields only, so nothing else in the request reaches the table. The empty remark
  // clears the reason of an earlier rejection.
  return { ...Object.fromEntries(texts.map(field => [field, sent[field]])), auditType, buyBuildCardType, sellBuildCardType, remark: '' }
}

/** What the tray says of the next one. */
const read = (kind: 'licence' | 'identity') => ({ all }: StoreCall) => {
  const document = all.walletDocuments.find(kind)
  // A name or a card number is enough to count as read.
  return document?.name || document?.cardNo ? ok(document) : refuse('未能识别证件，请手动填写')
}

/**
 * `topUp` opens a new one only when this finds none, so a store has one open top-up at a time.
 */
const openTopUp = ({ own }: StoreCall) => own.walletTopUps.find({ state: 'open' })
const transferOf = ({ id, money, uniqueCode }: Pick<TopUpTransfer, 'id' | 'money' | 'uniqueCode'>): TopUpTransfer =>
  ({ id, money, uniqueCode, account: '755900012310999', accountName: publicAccount.accountName, openingBank: publicAccount.bankName })

/**
 * The request's `type` is the index here, so the order is part of the interface: 0 is selling to
 * buying, 3 buying to deposit, 4 deposit to buying.
 */
const trades = [
  { operType: 5, from: 'sell', to: 'buy' },
  { operType: 6, from: 'buy', to: 'sell' },
  { operType: 7, from: 'sell', to: 'deposit' },
  { operType: 7, from: 'buy', to: 'deposit' },
  { operType: 8, from: 'deposit', to: 'buy' },
] as const

const statusNames = { 0: '处理中', 1: '已到账', 2: '已退款' }
/**
 * A submit time starting 2024-03 becomes '202403', the form in which `dataKey` and `unDataKey` are
 * compared.
 */
const monthOf = ({ submitTime }: WalletMovement) => submitTime.slice(0, 7).replace('-', '')
const total = (sides: WalletMovement[]) => sides.reduce((fen, { change }) => fen + Math.abs(change), 0)

/** A page of movements, the newest first, each month below its head. */
function flow({ own, body }: StoreCall) {
  // Any type other than '1' shows the buying pool.
  const pool = body.type === '1' ? 'sell' : 'buy'
  const sides = own.walletMovements.filter({ pool }).reverse()
  // `dataKey` narrows the page to one month; `sides` stays whole for the monthly totals.
  const wanted = sides.filter(side => !body.dataKey || monthOf(side) === String(body.dataKey))
  // Pages count from 1: page 2 of 20 starts at index 20.
  const start = (body.pageNum - 1) * body.pageSize
  // The month that the app has already shown at the end of the page before. Starting from it keeps
  // that month's head from appearing twice.
  let month = String(body.unDataKey ?? '')
  const rows = wanted.slice(start, start + body.pageSize).flatMap((side): CapitalFlowRow[] => {
    const { id, operType, change, submitTime, payStatus } = side
    const dateKey = monthOf(side)
    // The amount goes out without its sign; `amountStatus` holds the direction, 0 for in and 1 for
    // out.
    const entry: CapitalFlowRow = { type: 2, dateKey, id, operTypeName: moveNames[operType], amountStatus: change > 0 ? 0 : 1, money: Math.abs(change), payTime: submitTime, payStatus: statusNames[payStatus!] }
    if (dateKey === month)
      return [entry]
    // Remembered so that the next movement of the same month comes without a head.
    month = dateKey
    // Taken from all movements of the pool, so the head's totals don't depend on where the page is
    // cut.
    const inMonth = sides.filter(other => monthOf(other) === dateKey)
    // The head precedes the month's first movement on the page. Withdrawals that were paid back
    // (status 2) are left out of `totalAmount`.
    return [{
      type: 1,
      dateKey,
      totalTopUpAmount: total(inMonth.filter(({ operType }) => [2, 3, 11].includes(operType))),
      totalAmount: total(inMonth.filter(({ operType, payStatus }) => operType === 1 && payStatus !== 2)),
    }, entry]
  })
  // `total` counts movements, not heads, so a page can hold more rows than its size: 20 movements
  // over two months can make 22.
  return { code: 200, rows, total: wanted.length }
}

function detailOf(call: StoreCall, side: WalletMovement): CapitalFlowDetail {
  // A movement without `payStatus` counts as done. With money 10000 and fee 30, 9970 really
  // arrives; after a refund (2) both the amount received and the fee are 0. `paySn` is the digits
  // of the submit time followed by the id, filled up to six places.
  const { id, operType, change, money, fee = 0, payStatus = 1, payTypeName = '', payAccountInfo = '', opName = '', submitTime, payTime } = side
  return {
    operType,
    operTypeName: moveNames[operType],
    amountStatus: change > 0 ? 0 : 1,
    payMoney: money,
    reallyMoney: payStatus === 2 ? 0 : money - fee,
    zvChargeMoney: payStatus === 2 ? 0 : fee,
    payStatus,
    payStatusName: statusNames[payStatus],
    payTypeName,
    payAccountInfo,
    opName,
    balance: balanceOf(call.own, side, side.pool, side),
    submitTime,
    payTime,
    paySn: `${submitTime.replace(/\D/g, '')}${String(id).padStart(6, '0')}`,
  }
}

export const store: Operations<'store'> = {
  'GET /erp/wallet/openStatus': ({ own }) => ok(own.wallets.rows[0]?.status ?? 4),
  'GET /erp/wallet/info': ({ own }) => {
    const wallet = own.wallets.find({ status: 5 })
    if (!wallet)
      return ok(null)
    // `balanceAll` adds up the buying and selling pools; the deposit is not in it and has its own
    // request.
    const [buyCapitalBalance, sellCapitalBalance] = [balanceOf(own, wallet, 'buy'), balanceOf(own, wallet, 'sell')]
    return ok({ walletId: wallet.walletId, buyCapitalBalance, sellCapitalBalance, balanceAll: buyCapitalBalance + sellCapitalBalance })
  },

  'GET /erp/wallet/auditInfo': ({ own }) => ok(own.walletApplications.rows[0] ?? null),
  'GET /erp/wallet/merchantInformation': call =>
    ok({ companyName: call.own.tenants.rows[0]?.tenantName ?? '', authPhone: tenantPhone(call) }),
  'GET /erp/wallet/businessLicense': read('licence'),
  'GET /erp/wallet/idCardInfo': read('identity'),
  'GET /erp/wallet/backingBank': ({ query }) =>
    ok((query.type === '1' ? branches : banks).filter(({ bankName }) => bankName.includes(query.keyWord ?? ''))),
  'POST /erp/wallet/auditSubmit': ({ own, user: { tenantId }, body }) => {
    // Checked before anything is written, so an incomplete application leaves no wallet behind.
    const application = applicationOf(body)
    const wallet = own.wallets.rows[0] ?? own.wallets.insert({ status: 4, minDeposit: 100000 })
    // Only a new wallet (4) or a rejected one (3) can apply; the others are in progress or open.
    if (![3, 4].includes(wallet.status))
      refuse('申请已提交，请勿重复提交')
    // A store has one application, so a new attempt replaces the rejected one.
    own.walletApplications.remove(() => true)
    own.walletApplications.insert({ ...application, tenantId })
    wallet.status = 1
    return ok(true)
  },

  'GET /erp/wallet/getTenantPhone': call => ok(tenantPhone(call)),
  'GET /erp/wallet/checkCode': (call) => {
    const { own, query } = call
    if (query.phone !== tenantPhone(call))
      refuse('手机号不正确')
    redeemCode(call, query.phone, query.code)
    // Reached only if `redeemCode` has let the code pass. The proof stays until a password is set
    // or a card is removed.
    own.wallets.update({ status: 5 }, { codeProven: true })
    return ok()
  },
  'GET /erp/wallet/checkPwdSetting': call => ok(!!opened(call, call.query.walletId).password),
  'GET /erp/wallet/payPwsVer': (call) => {
    const wallet = opened(call, call.query.walletId)
    // A wrong password also withdraws an earlier proof, and a wallet without a password can't be
    // proven.
    wallet.passwordProven = !!wallet.password && wallet.password === call.query.password
    return wallet.passwordProven ? ok(true) : refuse('支付密码错误')
  },
  'POST /erp/wallet/settingPwd': (call) => {
    const { walletId, password } = call.body
    const wallet = opened(call, walletId)
    if (!/^\d{6}$/.test(password))
      refuse('支付密码为6位数字')
    // One that is sent again, because its answer got lost, is no change.
    if (wallet.password && wallet.password !== password && !wallet.codeProven)
      refuse('请先验证短信验证码')
    // The new password uses up the code, so another change needs another code.
    Object.assign(wallet, { password, codeProven: false })
    return ok(true)
  },

  'GET /erp/wallet/getBankList': (call) => {
    opened(call, call.query.walletId)
    return ok(call.own.walletCards.filter({ bound: true }).filter(({ type }) => type === call.query.type).map(({ id, bankName, bankCard }) => ({ id, bankName, bankCard })))
  },
  'POST /erp/wallet/buildCard': (call) => {
    const { own, body: { oprType, walletId, type, id, openBankName: bankName, bankAccount: bankCard } } = call
    const wallet = opened(call, walletId)
    // 1 adds a card; any other value goes on to removal, which needs a proven code.
    if (oprType === 1) {
      // Looks within one side only, so the same card may serve for both buying and selling.
      const known = own.walletCards.find({ type, bankCard })
      if (known)
        refuse(known.bound ? '该银行卡已绑定' : '该银行卡正在校验中，请勿重复提交')
      if (!bankName || !bankCard)
        refuse('请填写银行卡信息')
      // Not usable yet: lists and withdrawals ask for `bound: true`, which the bank's check sets.
      own.walletCards.insert({ type, bankName, bankCard, bound: false })
      return ok()
    }
    if (!wallet.codeProven)
      refuse('请先验证短信验证码')
    own.walletCards.remove(own.walletCards.get({ id, type, bound: true }).id)
    // One code removes one card.
    wallet.codeProven = false
    return ok()
  },

  'GET /erp/wallet/getPublicAccount': () => ok(publicAccount),
  'GET /erp/wallet/rateConfig': () => ok(rechargeRate),
  'GET /erp/wallet/rateList': () => ok(withdrawalRates),
  /** A phone may send these two again by itself. */
  'GET /erp/wallet/topUp': (call) => {
    const { own, query } = call
    opened(call, query.walletId)
    const money = Number(query.money)
    const known = openTopUp(call)
    // An amount of 0 only asks whether a top-up is open and creates nothing.
    if (money === 0)
      return ok(known ? transferOf(known) : null)
    // Amounts are in fen, so 10000 is the 100 yuan of the message.
    if (!isFen(money) || money < 10000)
      refuse('充值金额最低为100元')
    if (known && known.money !== money)
      refuse('您有一笔转账尚未完成，请先完成或取消')
    // The same amount sent again gets the open top-up with its code, not a second one.
    return ok(transferOf(known ?? own.walletTopUps.insert({ money, state: 'open', uniqueCode: `CZ${String(Math.random()).slice(2, 8)}` })))
  },
  'GET /erp/wallet/unCodeCancel': ({ own, query }) => {
    const topUp = own.walletTopUps.get(query.id)
    // Cancelling twice does no harm, but money that has arrived can't be undone this way.
    if (topUp.state === 'paid')
      refuse('该笔转账已到账，无法取消')
    topUp.state = 'cancelled'
    return ok()
  },
  'GET /erp/wallet/moneyToAccount': ({ own, query }) => ok(own.walletTopUps.get(query.id).state === 'paid'),

  'GET /erp/wallet/bondInfo': (call) => {
    const wallet = opened(call, call.query.walletId)
    return ok({ minAmountPaid: wallet.minDeposit, amountPaid: balanceOf(call.own, wallet, 'deposit') })
  },
  'POST /erp/wallet/capitalTrade': (call) => {
    const { own, user, body: { walletId, type, payMoney } } = call
    // An index outside `trades` is refused before any money moves.
    moveFunds(own, opened(call, walletId), { ...trades[type as number] ?? refuse('类型不正确'), money: Number(payMoney), opName: user.userName })
    return ok()
  },
  'POST /erp/wallet/withdraw': (call) => {
    const { own, user, body: { walletId, bankId, withdrawType, money: sent } } = call
    const wallet = opened(call, walletId)
    const money = Number(sent)
    // Withdrawals go only to a checked card of the selling side, the pool they are taken from.
    const card = own.walletCards.get({ id: bankId, type: '1', bound: true })
    const rate = withdrawalRates.find(({ realType }) => realType === withdrawType) ?? refuse('提现方式不正确')
    if (money < rate.minQuota)
      refuse('低于最低提现金额')
    if (!wallet.passwordProven)
      refuse('请先验证支付密码')
    // The amount leaves the selling pool at once, with status 0, and then waits for the bank to
    // pay it out or return it.
    moveFunds(own, wallet, { operType: 1, from: 'sell', money, fee: feeOf(money, rate), payStatus: 0, payAccountInfo: cardName(card), opName: user.userName })
    // One proof pays for one withdrawal. It is cleared last, so the refusals above leave it
    // standing for another try.
    wallet.passwordProven = false
    return ok(true)
  },

  'POST /erp/wallet/capitalFlowList': flow,
  'GET /erp/wallet/capitalFlowInfo': call => ok(detailOf(call, call.own.walletMovements.get(call.query.id))),
}
