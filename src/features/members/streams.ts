/*
 * Describes four kinds of member records, so that one and the same screen code can show any of
 * them. Each stream joins the requests for its totals, its records and a single record with the
 * functions that turn the answers into texts. Totals become figures, a listed record becomes a
 * one-line outline, and a record's detail becomes labelled facts. The functions for texts ask for
 * nothing themselves: the caller passes in what was loaded, and the staff member's name as well.
 */
import type { Fact, Figure } from '@/components/facts'
import type { MemberStatisticsDetail, MemberStatisticsRecord, MemberTotals } from '@/records/members'
import type { ApiReply, Id, PagedReply, PageQuery } from '@/records/reply'
import type { SpanOfDays } from '@/records/statistics'
import { fenToYuan, formatAmount, yuanToFen } from '@/utils/common/amounts'
import { cardLinesOf } from './card-lines'
import { cardFacts } from './card-texts'
import { getVipCardRechargeList, getVipCardRechargeStatistics, getVipCardWriteOffList, getVipCardWriteOffStatistics, getVipConsumeDetail, getVipConsumeList, getVipConsumeStatistics, getVipRechargeDetail, getVipRechargeList, getVipRechargeStatistics } from './requests'

/** What members pay and use, of one kind. */
export interface MemberStream {
  name: string
  /** Above the records. */
  title: string
  totals: (span: SpanOfDays) => Promise<{ data: MemberTotals }>
  records: (query: SpanOfDays & PageQuery) => Promise<PagedReply<MemberStatisticsRecord>>
  /**
   * Two streams share each of these requests, so an id alone doesn't tell which stream it belongs
   * to.
   */
  detail: (id: Id) => Promise<ApiReply<MemberStatisticsDetail>>
  /** Undefined until they are known. */
  figures: (totals: MemberTotals | undefined) => Figure[]
  /** In short, for a record's line. */
  outline: (record: MemberStatisticsRecord) => string
  facts: (record: MemberStatisticsDetail, staffName: string) => Fact[]
}

/**
 * An undefined `value` stands for a figure that isn't known yet, which differs from a known 0.
 */
const figure = (name: string, value: number | string | undefined): Figure => ({ name, value })
/**
 * A missing amount reads as zero, not as a blank.
 */
const yuan = (amount: number | null | undefined) => `¥ ${formatAmount(amount || 0)}`

/** What all records tell; `facts` stand in the middle. */
const told = (kind: '充值' | '核销', { channelName, channelPhone, createTime }: MemberStatisticsDetail, facts: Fact[]): Fact[] => [
  { label: '会员姓名：', text: [channelName, channelPhone].join('\u2003\u2003') },
  { label: `${kind}时间：`, text: createTime },
  ...facts,
]
/**
 * The amount comes right after the time, then the stream's own facts, then staff and remark. An
 * empty remark shows as "--".
 */
const topUpFacts = (record: MemberStatisticsDetail, staffName: string, facts: Fact[]) => [
  ...told('充值', record, [{ label: '充值金额：', text: yuan(record.rechargeAmount), tone: 'text-warning' }, ...facts]),
  { label: '充值员工：', text: staffName },
  { label: '备注：', text: record.remark || '--' },
]
/**
 * Has no amount of its own, since writing off a card moves no money; the stream for spending
 * passes its amounts in as `facts`.
 */
const useFacts = (record: MemberStatisticsDetail, staffName: string, facts: Fact[]) => [
  ...told('核销', record, facts),
  { label: '操作人：', text: staffName },
]

export const memberStreams: MemberStream[] = [
  {
    name: '会员充次',
    title: '充次记录',
    totals: getVipCardRechargeStatistics,
    records: getVipCardRechargeList,
    detail: getVipRechargeDetail,
    // `totals &&` keeps the figures undefined while loading; once totals are there, a missing
    // number counts as 0.
    figures: totals => [
      figure('充次总计（元）', totals && formatAmount(totals.totalRechargeMoney || 0)),
      figure('充次次数（次）', totals && (totals.totalRechargeNum || 0)),
    ],
    outline: ({ rechargeAmount, cardNum }) => `￥${rechargeAmount ?? 0}充${cardNum ?? 0}次`,
    // The card lines are JSON text within the record. If it can't be read there are no card facts,
    // but the other facts still show.
    facts: (record, staffName) => topUpFacts(record, staffName, cardFacts(cardLinesOf(record), '充值次卡：', '本次充值')),
  },
  {
    name: '次卡核销',
    title: '核销记录',
    totals: getVipCardWriteOffStatistics,
    records: getVipCardWriteOffList,
    detail: getVipConsumeDetail,
    figures: totals => [
      figure('核销次数（次）', totals && (totals.totalWriteOffNum || 0)),
      figure('核销人数（人）', totals && (totals.totalWriteOffPersonNum || 0)),
    ],
    outline: ({ cardNum }) => `核销${cardNum ?? 0}次`,
    facts: (record, staffName) => useFacts(record, staffName, cardFacts(cardLinesOf(record), '核销次卡：', '本次核销')),
  },
  {
    name: '会员储值',
    title: '充值记录',
    totals: getVipRechargeStatistics,
    records: getVipRechargeList,
    detail: getVipRechargeDetail,
    figures: totals => [
      figure('充值总计（元）', totals && formatAmount(totals.totalRechargeMoney || 0)),
      figure('赠送总计（元）', totals && formatAmount(totals.totalGiveMoney || 0)),
    ],
    // The second amount is paid plus gift, summed in fen because yuan fractions don't add exactly
    // in floating point (0.1 + 0.2 isn't 0.3). With 100 paid and 20 given, 10000 + 2000 fen make
    // 12000, and the line reads "￥100充￥120".
    outline: ({ rechargeAmount, rechargeGiftAmount }) => `￥${rechargeAmount ?? 0}充￥${fenToYuan(yuanToFen(rechargeAmount, 'number') + yuanToFen(rechargeGiftAmount, 'number'), 'number')}`,
    facts: (record, staffName) => topUpFacts(record, staffName, [{ label: '赠送金额：', text: yuan(record.rechargeGiftAmount) }]),
  },
  {
    name: '会员消费',
    title: '消费记录',
    totals: getVipConsumeStatistics,
    records: getVipConsumeList,
    detail: getVipConsumeDetail,
    figures: totals => [
      figure('消费总计（元）', totals && formatAmount(totals.totalConsumeMoney || 0)),
      figure('消费人数（人）', totals && (totals.totalConsumePersonNum || 0)),
    ],
    outline: ({ consumeAmount }) => `消费 ￥${consumeAmount ?? 0}`,
    facts: (record, staffName) => useFacts(record, staffName, [
      { label: '消费金额：', text: yuan(record.consumeAmount), tone: 'text-warning' },
      { label: '剩余金额：', text: yuan(record.afterBalance) },
    ]),
  },
]
