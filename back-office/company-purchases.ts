/*
 * Books bought machines into a company's stock and reports on purchases. A purchase row keeps
 * little of its own; its machines point to it through purchaseParentId, and count, amount and
 * status are computed from them on reading. Booking in puts machines either on their way or
 * straight into stock to be distributed, and receiving moves the former to the latter. Both check
 * everything before they write, so a refusal leaves the tables as they were.
 */
import type { Colleague } from './company-stock'
import type { CompanyMachineRecord } from './data/company-stock'
import type { PurchaseRecord } from './data/purchase'
import type { PurchaseDraft } from '@/records/baskets'
import type { WholeCompanyMachine } from '@/records/company-stock'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { orderStatusEnum } from '@/utils/common/machine-status'
import { kept, sum } from './amounts'
import { noteOperation, refuseTakenImei } from './company-stock'
import { machineNumber, purchaseNumber, statusName } from './data/company-stock'
import { offerOnMarketplace } from './marketplace'
import { refuse } from './reply'

/** A machine as the inbound forms describe it. */
type Bought = Pick<PurchaseDraft, 'imeiNoFirst' | 'purchaseAmount'>
  & Partial<PurchaseDraft>
  & Partial<Pick<WholeCompanyMachine, 'categoryId' | 'categoryName' | 'brandId' | 'brandName' | 'productId' | 'productName' | 'skuName' | 'pjtMemory' | 'pjtColor' | 'pjtVersion' | 'battery_health' | 'phoneDescribe' | 'purchaseMachineNo' | 'platChildOrderId' | 'wholesaleAmount' | 'retailAmount'>>
  & { guarantee?: string, goodsLevel?: string, zvtFlag?: string }

/**
 * What all machines of one purchase share; bookIn copies most of it into each machine.
 */
interface Purchase {
  /** The supplier. */
  channelId: Id
  purchaseBy: Id
  purchaseTime: string
  /** 0 paid, 1 unpaid. */
  paymentStatus: Id
  bankAccountId?: Id
  /** 1: on its way. */
  logisticsStatus?: Id
  logisticsNo?: string
  remark?: string
}

/** What nobody has had the time for yet. */
const untouched = {
  publishPlatforms: [],
  images: [],
  maintenanceCost: 0,
  consumptionCost: 0,
  sendRepairCostAmount: 0,
  purchaseReturnAmount: 0,
  purchaseAdjustAmount: 0,
  sellOrderAmount: 0,
  sellFee: 0,
  sellReturnAmount: 0,
  sellAdjustAmount: 0,
  isReturn: '0',
  sellChannelId: '',
  sellPlatParentOrderId: '',
  sellTime: '',
  deliveryTime: '',
} satisfies Partial<CompanyMachineRecord>

/** Books machines in as one purchase, each line as one machine, for whoever is signed in. */
export function bookIn(call: Colleague, lines: Bought[], purchase: Purchase): CompanyMachineRecord[] {
  const { own, user } = call
  const { channelId } = own.channels.get(purchase.channelId)
  // Lines without an IMEI are left out here, otherwise two blank ones would count as duplicates.
  const imeis = lines.map(({ imeiNoFirst }) => imeiNoFirst).filter(Boolean)
  if (lines.length === 0)
    refuse('请选择机器')
  // Written as "not above zero" so that text which is no number, which becomes NaN, is refused
  // along with zero and blank.
  if (lines.some(({ purchaseAmount }) => !(Number(purchaseAmount) > 0)))
    refuse('请输入正确的采购价')
  // A set drops repeats: three IMEIs of which two are equal leave a size of 2, below 3.
  if (new Set(imeis).size < imeis.length)
    refuse('手动入库有IMEI重复')
  // The last check before the first insert. It compares with the stock, while the one above
  // compares the lines with each other.
  imeis.forEach(imei => refuseTakenImei(call, imei))

  const { purchaseTime, purchaseBy, logisticsNo = '', remark = '' } = purchase
  // Phones name an account even if it isn't paid yet.
  const bankAccountId = String(purchase.paymentStatus) === '0' ? purchase.bankAccountId ?? '' : ''
  // Counted before anything is inserted, and it counts machines, not purchases. With 40 machines
  // in the table the purchase number is made with 41, and its lines get 41, 42 and so on.
  const count = own.machines.rows.length
  const { purchaseParentId } = own.purchases.insert({ purchaseParentId: purchaseNumber(purchaseTime, count + 1), channelId, bankAccountId, logisticsNo, remark, arrivalType: 5 })
  // Compared as text, since an id may come as a number or a string.
  const onItsWay = String(purchase.logisticsStatus) === '1'
  const status = onItsWay ? orderStatusEnum.TO_BE_RECEIVE.code : orderStatusEnum.TO_BE_DISTRIBUTE.code

  return lines.map((line, at) => {
    // The defaults are spread first so that the values of the line and the purchase win over them.
    const machine = own.machines.insert({
      ...untouched,
      categoryId: line.categoryId,
      categoryName: line.categoryName,
      brandId: line.brandId,
      brandName: line.brandName,
      productId: line.productId,
      productName: line.productName,
      skuName: line.skuName,
      pjtMemory: line.pjtMemory ?? '',
      pjtColor: line.pjtColor ?? '',
      pjtVersion: line.pjtVersion ?? '',
      pjtGuarantee: line.guarantee ?? '',
      battery_health: line.battery_health ?? '',
      purchaseGoodsLevel: line.goodsLevel ?? '',
      phoneDescribe: line.phoneDescribe ?? '',
      machineNo: machineNumber(dayjs().format(), user.tenantId, count + at + 1),
      imeiNoFirst: line.imeiNoFirst,
      publishPlatforms: [],
      status,
      ownerId: user.userId,
      purchaseAmount: kept(line.purchaseAmount),
      wholesaleAmount: kept(line.wholesaleAmount),
      retailAmount: kept(line.retailAmount),
      purchaseParentId,
      purchaseMachineNo: line.purchaseMachineNo ?? '',
      platChildOrderId: line.platChildOrderId ?? '',
      purchaseChannelId: channelId,
      purchaseBy,
      purchaseTime,
      accountName: own.bankAccounts.find({ bankAccountId })?.bankAccountName ?? '',
      paymentStatus: String(purchase.paymentStatus),
    })
    // Only possible after the insert, because the offer needs the orderId of the new row.
    if (line.zvtFlag === '1')
      offerOnMarketplace(call, machine.orderId, machine.wholesaleAmount)
    noteOperation(call, machine, statusName(status), `采购单${purchaseParentId}录入机器`)
    return machine
  })
}

/** A purchase is as far as the machine that is the furthest behind. */
function statusOf(machines: CompanyMachineRecord[]) {
  const { TO_BE_NOT_SHIPPED, TO_BE_RECEIVE, RECEIVED } = orderStatusEnum
  // The statuses are tried from the earliest on, and the first that some machine has wins. If one
  // of three machines is still TO_BE_RECEIVE, the whole purchase is. If none has either status,
  // the default RECEIVED applies, also when machines have long moved on.
  const [behind = RECEIVED] = [TO_BE_NOT_SHIPPED, TO_BE_RECEIVE].filter(({ code }) => machines.some(({ status }) => status === code))
  return behind.code
}

/** Purchases, and what else arrives, each with what is computed of its machines. */
export function summaries({ own }: Colleague, which: (purchase: PurchaseRecord) => boolean) {
  const all = own.machines.rows
  return own.purchases.filter(which).map((purchase) => {
    // The first machine supplies the id and the purchase time below, so a purchase must have at
    // least one machine. bookIn keeps to this by refusing an empty list.
    const machines = all.filter(({ purchaseParentId }) => purchaseParentId === purchase.purchaseParentId)
    return {
      orderId: purchase.purchaseParentId,
      machineId: machines[0].orderId,
      arrivalType: purchase.arrivalType,
      channelName: own.channels.find(purchase.channelId)?.channelName ?? '',
      status: statusOf(machines),
      productCount: machines.length,
      purchaseAmount: sum(machines.map(({ purchaseAmount }) => purchaseAmount)),
      logisticsNo: purchase.logisticsNo,
      purchaseTime: machines[0].purchaseTime,
    }
  })
}

/** Books in what has arrived. */
export function receive(call: Colleague, machines: CompanyMachineRecord[]) {
  const { TO_BE_RECEIVE, TO_BE_DISTRIBUTE } = orderStatusEnum
  // Checks the whole batch before the second loop changes any of it; in a single loop, a refusal
  // at the third machine would leave two received.
  for (const machine of machines) {
    if (call.own.purchases.get(machine.purchaseParentId).arrivalType === 7)
      refuse('采购换货请在PC端入库')
    // Keeps a repeated request from receiving a machine again, which would set back its status and
    // owner.
    if (machine.status !== TO_BE_RECEIVE.code)
      refuse(`机器${machine.machineNo}已入库，请勿重复操作`)
  }
  for (const machine of machines) {
    machine.status = TO_BE_DISTRIBUTE.code
    // Whoever receives the machine holds it from now on, in place of whoever booked it in.
    machine.ownerId = call.user.userId
    noteOperation(call, machine, '收货入库', `由${call.user.userName}收货入库`)
  }
}
