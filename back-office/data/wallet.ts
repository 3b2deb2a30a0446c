/*
 * Builds the tables of the sample wallets and holds the rates, bank lists and names of moves that
 * go with them. A movement of funds is written as one FundMove; sidesOf turns it into one signed
 * row for each pool it touches, and a balance comes from adding up those rows, since the wallet
 * itself holds none. The sample moves take the same path: store() sorts them by time, splits them
 * and numbers the rows last. Pictures are drawn as SVG text when they are needed.
 */
import type { StoreTables } from '../table'
import type { Id } from '@/records/reply'
import type { BankOption, RechargeRate, StoredWalletApplication, WalletCardType, WalletPublicAccount, WithdrawalRate } from '@/records/wallet'
import { areaList } from '@vant/area-data'
import dayjs from 'dayjs'
import { cooperatives } from '@/features/wallet/banks'
import { svgAddress } from '@/utils/common/addresses'
import { ago } from '../sample-time'
import { table } from '../table'

/** Buy funds, sell funds, deposit. */
export type Pool = 'buy' | 'sell' | 'deposit'

export interface StoreWallet {
  walletId: Id
  tenantId: Id
  /** 1 under review, 2 to be signed, 3 rejected, 4 none, 5 open. */
  status: number
  minDeposit: number
  password?: string
  /** A right password opens the way for one withdrawal. */
  passwordProven?: boolean
  /** A right code, for one unbinding or one change of the password. */
  codeProven?: boolean
}

/** What moves, in fen: out of one pool or the world, into another. */
export interface FundMove {
  /**
   * The kinds are the keys of `moveNames`, so a new kind has to be named there first. There is no
   * 10.
   */
  operType: keyof typeof moveNames
  /**
   * The gross amount, above 0 also when it leaves a pool; sidesOf sets the sign and takes off the
   * fee.
   */
  money: number
  from?: Pool
  to?: Pool
  /** Stays with the bank. */
  fee?: number
  /** 0 under way, 1 arrived, 2 sent back. */
  payStatus?: 0 | 1 | 2
  payTypeName?: string
  payAccountInfo?: string
  opName?: string
  submitTime: string
}

/** One pool's side of a move. Of these rows every balance is the sum. */
export interface WalletMovement extends FundMove {
  id: Id
  tenantId: Id
  pool: Pool
  /** Out is less than 0. */
  change: number
  /**
   * '' unless the money has arrived (payStatus 1).
   */
  payTime: string
}

/**
 * Merged into the interface of '../table', so that what store() returns is checked against these
 * names and row types.
 */
declare module '../table' {
  interface StoreTables {
    wallets: Table<StoreWallet>
    walletApplications: Table<StoredWalletApplication & { tenantId: Id }>
    walletMovements: Table<WalletMovement>
    /** One that isn't bound yet waits for the bank's check. */
    walletCards: Table<{ id: Id, tenantId: Id, type: WalletCardType, bound: boolean, bankName: string, bankCard: string }>
    /** Recharge codes. */
    walletTopUps: Table<{ id: Id, tenantId: Id, money: number, uniqueCode: string, state: 'open' | 'cancelled' | 'paid' }>
    /** What stands on the next licence and the next identity card that somebody photographs. */
    walletDocuments: Table<{ kind: 'licence' | 'identity', name: string, cardNo: string, type?: number }>
  }
}

export const moveNames = {
  1: '提现',
  2: '绑定卡充值',
  3: '非绑定卡充值',
  4: '同售货款',
  5: '卖货资金转采货资金',
  6: '采货资金转卖货资金',
  7: '充值保证金',
  8: '提现保证金',
  9: '提现退回',
  11: '银行柜台充值',
}

/**
 * `recharge` below has the same rate and bounds written out as numbers, so a change here needs one
 * there if the sample rows are to agree.
 */
export const rechargeRate: RechargeRate = { rate: '0.001', minRate: 200, maxRate: 5000 }

/**
 * The sample withdrawals follow the first entry in rate and minimum: 300000 costs 300.
 * `withdrawal` applies no maximum, and the largest sample, 1200000, stays below it with 1200.
 */
export const withdrawalRates: WithdrawalRate[] = [
  { realType: 0, rate: '0.001', minRate: 100, maxRate: 5000, minQuota: 1000 },
  { realType: 1, rate: '0.007', minRate: 500, maxRate: 20000, minQuota: 10000 },
]

export const publicAccount: WalletPublicAccount = { accountName: '泽沃支付服务有限公司', account: '755900012310888', bankName: '招商银行深圳华强北支行' }

const drawing = (width: number, height: number, content: string) =>
  svgAddress(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" font-family="sans-serif">${content}</svg>`)

/**
 * `text-anchor` centres the letter across the circle. Down the circle `y` is the baseline of the
 * text, hence 53 rather than 40.
 */
const icon = (letter: string, colour: string) =>
  drawing(80, 80, `<circle cx="40" cy="40" r="40" fill="${colour}"/><text x="40" y="53" font-size="36" text-anchor="middle" fill="#fff">${letter}</text>`)

/**
 * The four steps stand 80 apart, with circles at 60, 140, 220 and 300, which fills the height of
 * 360; a fifth would need a taller drawing.
 */
const flow = (bank: string, colour: string) => drawing(680, 360, `<rect width="680" height="360" rx="16" fill="#F5F6F8"/>${
  [`打开${bank}APP，选择“转账”`, '填写收款户名、账号和开户行', '金额按转账信息填写，充值码写入附言', '确认转账，30分钟内到账'].map((step, at) =>
    `<circle cx="56" cy="${60 + at * 80}" r="22" fill="${colour}"/><text x="56" y="${69 + at * 80}" font-size="24" text-anchor="middle" fill="#fff">${at + 1}</text><text x="100" y="${69 + at * 80}" font-size="26" fill="#343434">${step}</text>`).join('')}`)

/**
 * A bank without a letter gets '' for its icon, and one without the flag gets '' for its flow
 * picture. The number comes from the place in the list: the first has 102100000000, the
 * seventeenth 118100000000. A bank put in the middle therefore changes the numbers of those after
 * it.
 */
export const banks: BankOption[] = ([
  ['中国工商银行', '工', '#C7000B', true],
  ['中国农业银行', '农', '#00826D', true],
  ['中国银行', '中', '#A71E32', true],
  ['中国建设银行', '建', '#0066B3', true],
  ['招商银行', '招', '#C8152D', true],
  ['交通银行', '交', '#1D2088'],
  ['中国邮政储蓄银行', '邮', '#007F3E'],
  ['平安银行', '平', '#F04E23'],
  ['中信银行'],
  ['兴业银行'],
  ['上海浦东发展银行'],
  ['中国民生银行'],
  ['中国光大银行'],
  ['广发银行'],
  ['华夏银行'],
  ['深圳农村商业银行'],
  [cooperatives],
] satisfies [string, string?, string?, boolean?][]).map(([bankName, letter, colour = '', hasFlow], at) => ({
  bankName,
  interbankNumber: `${102 + at}100000000`,
  iconUrl: letter ? icon(letter, colour) : '',
  flowUrl: hasFlow ? flow(bankName, colour) : '',
}))

/** One in every county. */
export const branches: BankOption[] = Object.entries(areaList.county_list).map(([code, county]) => ({
  bankName: `${areaList.province_list[`${code.slice(0, 2)}0000`]}${county}${cooperatives}`,
  interbankNumber: `402${code}000`,
}))

/**
 * Within this module the name hides the browser's global `document`.
 */
const document = (text: string) =>
  drawing(640, 400, `<rect width="640" height="400" rx="24" fill="#E4EEF8"/><rect x="40" y="60" width="150" height="190" rx="8" fill="#C3D5E6"/><text x="230" y="210" font-size="40" fill="#4A5A6A">${text}</text>`)

/** The two sides of a move. */
export function sidesOf(tenantId: Id, move: FundMove): Omit<WalletMovement, 'id'>[] {
  // A move that gives no payStatus counts as arrived, and one without a fee costs nothing.
  const { from, to, money, fee = 0, payStatus = 1, submitTime } = move
  const side = { ...move, tenantId, payStatus, payTime: payStatus === 1 ? submitTime : '' }
  // `from` loses the full amount and `to` gains it less the fee. A recharge of 400000 with a fee
  // of 400 gives one row of +399600 in 'buy'; a transfer between pools gives two rows, the
  // outgoing one first. The change doesn't depend on payStatus: a withdrawal under way has left
  // the pool already, and one that was sent back needs a move of its own (9) to return the money.
  return [
    ...from ? [{ ...side, pool: from, change: -money }] : [],
    ...to ? [{ ...side, pool: to, change: money - fee }] : [],
  ]
}

/** In an earlier month; the second one back is left without any. */
const inMonth = (monthsAgo: number, day: number, time = '10:24:36') =>
  `${dayjs().startOf('month').subtract(monthsAgo, 'month').date(day).format('YYYY-MM-DD')} ${time}`

const opName = '陈志强'
/**
 * The digits in brackets, here and in `withdrawalCard`, are the last four of cards 1 and 3 in
 * store().
 */
const boundCard = { payTypeName: '银行卡转账', payAccountInfo: '招商银行（6688）' }
const withdrawalCard = '中国工商银行（0217）'

/**
 * The fee is a thousandth, held between 200 and 5000: 400000 costs 400, but 50000 costs 200
 * instead of 50. The last spread has to follow `boundCard`, whose payTypeName it replaces for kind
 * 11; for other kinds it spreads `false`, which adds nothing.
 */
const recharge = (submitTime: string, money: number, operType: 2 | 3 | 11 = 2): FundMove =>
  ({ operType, to: 'buy', money, fee: Math.min(Math.max(money / 1000, 200), 5000), submitTime, opName, ...boundCard, ...operType === 11 && { payTypeName: '柜台转账' } })
const sale = (submitTime: string, money: number): FundMove => ({ operType: 4, to: 'sell', money, submitTime })
/**
 * Without a `to`, the fee is recorded on the row but doesn't alter its change, which is the whole
 * amount.
 */
const withdrawal = (submitTime: string, money: number, payStatus: 0 | 1 | 2 = 1): FundMove =>
  ({ operType: 1, from: 'sell', money, fee: Math.max(money / 1000, 100), payStatus, payAccountInfo: withdrawalCard, submitTime, opName })
const toBuy = (submitTime: string, money: number): FundMove => ({ operType: 5, from: 'sell', to: 'buy', money, submitTime, opName })
const toSell = (submitTime: string, money: number): FundMove => ({ operType: 6, from: 'buy', to: 'sell', money, submitTime, opName })

/**
 * Together they leave 1268050 in 'buy', 352000 in 'sell' and 30000 in 'deposit', and in this order
 * no pool falls below 0 on the way. Check both again after changing an amount. The withdrawal with
 * payStatus 2 and the move of kind 9 a day later belong together and cancel out.
 */
const sampleMoves = (): FundMove[] => [
  recharge(inMonth(4, 3), 400000),
  { operType: 7, from: 'buy', to: 'deposit', money: 100000, submitTime: inMonth(4, 3, '10:31:05'), opName },
  sale(inMonth(4, 6), 328000),
  recharge(inMonth(4, 9), 300000, 11),
  toSell(inMonth(4, 12), 300000),
  withdrawal(inMonth(4, 13), 300000),
  ...[15, 17, 18, 21, 22, 24, 26].map((day, at) => recharge(inMonth(4, day), 50000 + at * 5000)),
  { operType: 8, from: 'deposit', to: 'buy', money: 70000, submitTime: inMonth(4, 27), opName },
  recharge(inMonth(3, 2), 300000, 3),
  sale(inMonth(3, 4), 459900),
  toBuy(inMonth(3, 5), 50000),
  ...[6, 8, 11, 13, 16, 19].map((day, at) => sale(inMonth(3, day), 120000 + at * 15500)),
  withdrawal(inMonth(3, 20), 500000, 2),
  { operType: 9, to: 'sell', money: 500000, submitTime: inMonth(3, 21), payAccountInfo: withdrawalCard },
  withdrawal(inMonth(3, 22), 1200000),
  ...[3, 5, 9, 12, 14, 17].map((day, at) => recharge(inMonth(1, day), 30000 + at * 10000)),
  ...[4, 8, 11, 15].map((day, at) => sale(inMonth(1, day), 98000 + at * 23000)),
  toBuy(inMonth(1, 18), 20000),
  withdrawal(inMonth(1, 19), 899550),
  recharge(ago(3, 300), 150000),
  sale(ago(2, 240), 268000),
  toSell(ago(1, 500), 403150),
  withdrawal(ago(0, 400), 300000),
  withdrawal(ago(0, 90), 120000, 0),
]

/**
 * The movements are sorted by comparing times as text, which works because the year comes first
 * and each part has a fixed width. Ids are given after sorting and splitting, so they rise with
 * time and the two sides of a transfer are neighbours.
 */
export const store = (): Partial<StoreTables> => ({
  wallets: table('walletId', [{ walletId: 1, tenantId: 1, status: 5, minDeposit: 100000 }]),
  walletApplications: table('tenantId', [{
    tenantId: 1,
    companyLicenseImage: document('营业执照'),
    idCardImage: document('身份证正面'),
    idCardImageBack: document('身份证反面'),
    idCardHandImage: document('手持正面'),
    idCardHandImageBack: document('手持反面'),
    auditType: 2,
    companyName: '深圳市华强北志强通讯有限公司',
    companyId: '91440300MA5G8X2K7Q',
    idName: '陈志强',
    idCard: '44030119880512001X',
    authPhone: '13800138000',
    buyBuildCardType: 1,
    buyCapitalBankOpenName: '招商银行',
    buyCapitalCardId: '755912345676688',
    sellBuildCardType: 0,
    sellCapitalBankOpenName: '中国工商银行',
    sellCapitalCardId: '6222024000012340217',
  }]),
  walletMovements: table('id', sampleMoves()
    .sort((one, other) => one.submitTime < other.submitTime ? -1 : 1)
    .flatMap(move => sidesOf(1, move))
    .map((side, at) => ({ id: at + 1, ...side }))),
  walletCards: table('id', [
    { id: 1, tenantId: 1, type: '0', bound: true, bankName: '招商银行', bankCard: '755912345676688' },
    { id: 2, tenantId: 1, type: '0', bound: true, bankName: '广东省龙川县农村信用合作联社', bankCard: '6217281234500009931' },
    { id: 3, tenantId: 1, type: '1', bound: true, bankName: '中国工商银行', bankCard: '6222024000012340217' },
  ]),
  walletTopUps: table('id', []),
  walletDocuments: table('kind', []),
})
