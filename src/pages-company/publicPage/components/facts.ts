/*
 * Turns a company's machine record into the titled sections of label and text that tell its story:
 * sale, purchase, price adjustment, check, repair and listing. All six sections come back for
 * every machine. What doesn't apply, or what the user has no right to, is only marked `hidden` and
 * still carries its text, so whoever draws the sections has to heed the flag. Ids become names
 * through the lookups that the caller hands over in the reader, while the states that several
 * facts depend on are worked out once before the sections are built.
 */
import type { Fact } from '@/components/facts'
import type { TenantType } from '@/records/account'
import type { CompanyMachine } from '@/records/company-stock'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import { hadCustomer, isBasic, isSimple, isSold } from '@/features/company-stock/ledgers'
import { adjustRight, adjustTypeName } from '@/utils/common/adjust-reasons'
import { formatAmount } from '@/utils/common/amounts'
import { hasSensitivityData } from '@/utils/common/hasSensitivityData'
import { formatTime } from '@/utils/common/times'

/**
 * `hidden` here drops the whole section; each fact can also have a `hidden` of its own, for a
 * single row.
 */
export interface Section {
  title: string
  /** A mark beside the title. */
  tag?: { text: string, settled: boolean }
  facts: Fact[]
  hidden?: boolean
}

/**
 * Fields of the record may be null or absent alike. The helpers below take both, so the sections
 * pass fields on without guards.
 */
type Maybe<Known> = Known | null | undefined
/**
 * Gets the id just as the record has it, so a lookup must cope with a missing one and still return
 * a string.
 */
type NameOf = (id: Maybe<Id>) => string

/** Who reads the record, and what its ids stand for. */
export interface Reader {
  /**
   * Decides by tenant what shows: simple tenants get no check and repair sections and another
   * delivery time, and basic ones no after-sales row for the purchase.
   */
  tenantType?: TenantType
  staffName: NameOf
  /**
   * Asked with the purchase channel's id, where `customerName` is asked with the sales channel's.
   */
  supplierName: NameOf
  customerName: NameOf
}

/**
 * An amount that formats to nothing shows as "¥ -", so the row keeps its currency sign.
 */
const yuan = (amount: Maybe<Amount>) => `¥ ${formatAmount(amount) || '-'}`
const after = (isReturned: boolean) => isReturned ? '已售后' : '未售后'

/**
 * Object keys are strings, so a code finds its entry as 0 or as '0'. Both entries count as
 * settled; any other code finds nothing and reads as unpaid. A status of 5 thus gives a settled
 * tag, a status of 1 an unsettled one.
 */
const purchaseStates: Record<string, string> = { 0: '已付款', 5: '已冲抵' }

/** What has happened to a machine. */
export function sectionsOf(machine: CompanyMachine, { tenantType, staffName, supplierName, customerName }: Reader): Section[] {
  const { sellChannelId, purchaseReturnAmount, topAmount, adjustedAmount } = machine
  // Compared as text, so 1 and '1' both count, while null becomes 'null' and does not.
  const isReturned = String(machine.isReturn) === '1'
  const purchaseState = purchaseStates[machine.paymentStatus ?? '']
  // Here 0 is the code for collected. Comparing as text matters: Number(null) is 0, so a numeric
  // test would show a sale with no status as collected.
  const isCollected = String(machine.collectionStatus) === '0'
  // The record holds the type's name, not its code, hence the comparison with the name of type 2.
  // The result picks the right that is asked for: 2 on a match, 1 for any other name.
  const isIncome = machine.adjustType === adjustTypeName(2)
  // One amount is enough, and 0 is an amount: a top amount of 0 beside a null adjusted one still
  // counts. Without either, the adjustment row stays visible but empty, whatever the user's
  // rights, since there is nothing to keep from them.
  const isAdjusted = [topAmount, adjustedAmount].some(amount => amount !== '' && amount != null)
  // The four rows that check and repair share: who handed the machine out and when, then who took
  // it and when. Both sections spread them in after their own first row; only the label of the
  // third row differs, so it is passed in.
  const handover = (distributeBy: Maybe<Id>, distributeTime: Maybe<string>, worker: string, by: Maybe<Id>, applyTime: Maybe<string>): Fact[] => [
    { label: '分货人:', text: staffName(distributeBy) },
    { label: '分货时间：', text: formatTime(distributeTime) },
    { label: worker, text: staffName(by) },
    { label: '接收时间：', text: formatTime(applyTime) },
  ]

  // The order here is the order of the result. A refund row needs two things, a returned purchase
  // and the right to see costs. The repaired row looks its flag up as text: 1 and 0 have words,
  // and a missing flag finds none and leaves the text undefined.
  return [
    {
      title: '销售信息',
      tag: { text: isCollected ? '已收款' : '未收款', settled: isCollected },
      hidden: !isSold(machine),
      facts: [
        { label: '销售单号：', text: machine.sellParentId, copy: true },
        { label: '平台销售编号：', text: machine.sellPlatParentOrderId, copy: true },
        { label: '出库物流单号：', text: machine.sellLogisticsNo },
        { label: '销售金额：', text: yuan(machine.sellOrderAmount), hidden: !hasSensitivityData(['totalIncome']) },
        { label: '销售渠道：', text: customerName(sellChannelId), hidden: !hasSensitivityData(['customer']) },
        { label: '销售人：', text: staffName(machine.sellBy) },
        { label: '出库时间：', text: formatTime(isSimple(tenantType) ? machine.simpleDeliveryTime : machine.deliveryTime) },
        { label: '销售时间：', text: formatTime(machine.sellTime) },
        { label: '是否有售后：', text: after(Number(machine.sellReturnFlag) === 1) },
      ],
    },
    {
      title: '采购信息',
      tag: { text: purchaseState ?? '未付款', settled: !!purchaseState },
      facts: [
        { label: '采购单号：', text: machine.purchaseParentId, copy: true },
        { label: '平台采购编号：', text: machine.purchaseMachineNo, copy: true },
        { label: '采购价：', text: yuan(machine.purchaseAmount), hidden: !hasSensitivityData(['totalCost']) },
        { label: '供应商：', text: supplierName(machine.purchaseChannelId), hidden: !hasSensitivityData(['supplier']) },
        { label: '采购人：', text: staffName(machine.purchaseBy) },
        { label: '采购时间：', text: formatTime(machine.purchaseTime) },
        { label: '采购天数：', text: machine.purchaseDays == null ? '' : `${machine.purchaseDays}天` },
        { label: '采购账号：', text: machine.accountName },
        { label: '采购等级：', text: machine.purchaseGoodsLevel },
        { label: '是否有售后：', text: after(isReturned), hidden: isBasic(tenantType) },
        { label: '退货退款金额：', text: yuan(purchaseReturnAmount), hidden: !isReturned || !hasSensitivityData(['totalCost']) },
      ],
    },
    {
      title: '调价信息',
      facts: [
        { label: '调价人：', text: staffName(machine.adjustUser) },
        { label: '调整类型：', text: machine.adjustType },
        { label: '调整原因：', text: machine.adjustReason },
        { label: '调整金额：', text: isAdjusted ? `${yuan(topAmount)} → ${yuan(adjustedAmount)}` : '', hidden: isAdjusted && !hasSensitivityData([adjustRight(isIncome ? 2 : 1)]) },
        { label: '调整时间：', text: formatTime(machine.adjustedTime) },
      ],
    },
    {
      title: '质检信息',
      hidden: isSimple(tenantType),
      facts: [
        { label: '首次质检人：', text: staffName(machine.firstCheck) },
        ...handover(machine.checkDistributeBy, machine.checkDistributeTime, '质检人：', machine.checkBy, machine.checkApplyTime),
        { label: '质检结果：', text: machine.checkStatus },
      ],
    },
    {
      title: '维修信息',
      hidden: isSimple(tenantType),
      facts: [
        { label: '首次维修人：', text: staffName(machine.firstRepair) },
        ...handover(machine.repairDistributeBy, machine.repairDistributeTime, '维修人：', machine.repairBy, machine.repairApplyTime),
        { label: '维修结果：', text: machine.repairStatus },
        { label: '是否修好：', text: { 1: '修好', 0: '未修好' }[String(machine.fixFlag)] },
      ],
    },
    {
      title: '上架信息',
      facts: [
        { label: '平台销售编号：', text: machine.sellPlatParentOrderId, copy: true },
        // Of a machine on sale it is a platform, later the customer.
        { label: '上架渠道：', text: machine.sellChannelName, hidden: hadCustomer(machine) && !hasSensitivityData(['customer']) },
        { label: '上架人：', text: staffName(machine.groundBy) },
        { label: '上架时间：', text: formatTime(machine.groundTime) },
      ],
    },
  ]
}
