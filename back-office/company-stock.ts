import type { CompanyMachineRecord, GuardedText } from './data/company-stock'
import type { Call } from './operation'
import type { InspectionTrail, InventoryQuery, OperationRecord, RepairTrail, WholeCompanyMachine } from '@/records/company-stock'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { dataScopeFields } from '@/utils/common/data-scope'
import { holdsId, sameId } from '@/utils/common/ids'
import { MachineStatusFilter, orderStatusEnum } from '@/utils/common/machine-status'
import { now } from '@/utils/common/times'
import { kept, sum } from './amounts'
import { statusName } from './data/company-stock'
import { listingOf } from './marketplace'
import { among, is, newestBy, onDays } from './matching'
import { given, refuse } from './reply'

/** Somebody of a company asks. */
export type Colleague = Call<'company'>

/** Only they set up the company's shops on other platforms. */
export const hasAllRights = ({ all, user }: Colleague) => all.accounts.get({ userId: user.userId }).permissionsApp.includes('*:*:*')

/** Those that were sold or given back to the supplier are gone. */
const gone: number[] = [orderStatusEnum.SELLED.code, orderStatusEnum.SELLE_OUT_ONLY.code, orderStatusEnum.PURCHASE_RETURN_FINISHED.code]
export const isGone = ({ status }: CompanyMachineRecord) => gone.includes(status)

/** `orderId` may have it already. A phone that is bought back comes with the IMEI that it was sold with. */
export function refuseTakenImei({ own }: Colleague, imei: string, orderId?: Id) {
  if (imei && own.machines.some(machine => machine.imeiNoFirst === imei && !gone.includes(machine.status) && !sameId(machine.orderId, orderId)))
    refuse(`IMEI ${imei}已存在`)
}

/** Some see only what they hold, purchased or sold. */
export const isInScope = ({ user }: Colleague, machine: CompanyMachineRecord) =>
  Object.entries(dataScopeFields(user)).every(([field, userId]) => sameId(machine[field as keyof CompanyMachineRecord] as Id, userId))

export const isInStock = ({ status }: CompanyMachineRecord) => MachineStatusFilter.some(entry => sameId(entry.status, status))

/** A machine with what is computed of it. */
export function companyMachineOf({ own }: Colleague, machine: CompanyMachineRecord): Omit<WholeCompanyMachine, keyof InspectionTrail | keyof RepairTrail> & Pick<CompanyMachineRecord, 'tenantId'> {
  const { images, ...fields } = machine
  const days = dayjs().diff(machine.purchaseTime, 'day')
  return {
    ...fields,
    statusName: statusName(machine.status),
    stockAgeStr: `${days}天`,
    purchaseDays: days,
    anyImg: images.length > 0,
    sellChannelName: own.channels.find({ channelId: machine.sellChannelId })?.channelName ?? '',
    simpleDeliveryTime: machine.deliveryTime,
    publishPlatforms: [
      ...machine.publishPlatforms,
      ...own.xianyuGoods.some({ machineId: machine.orderId, productStatus: 2 }) ? ['闲鱼'] : [],
      ...own.listings.some(({ machineId, productStatus }) => sameId(machineId, machine.orderId) && holdsId([1, 5], productStatus)) ? ['Zelvo同售'] : [],
      ...listingOf({ own }, machine.orderId)?.machineStatus === 1 ? ['Zelvo塘'] : [],
      ...own.paipaiListings.some(({ orderId, status }) => sameId(orderId, machine.orderId) && [1, 5].includes(status)) ? ['拍拍'] : [],
    ],
    totalCost: sum([machine.purchaseAmount, machine.maintenanceCost, machine.consumptionCost, machine.sendRepairCostAmount, machine.purchaseAdjustAmount, -Number(machine.purchaseReturnAmount)]),
    totalIncome: sum([machine.sellOrderAmount, machine.sellAdjustAmount, -Number(machine.sellFee), -Number(machine.sellReturnAmount)]),
  }
}

/** Paid, or set off against something else. */
const isSettled = ({ paymentStatus }: CompanyMachineRecord) => ['0', '5'].includes(paymentStatus)

/** The stock as a query narrows it, the newest first. */
export function companyStock(call: Colleague, asked: InventoryQuery) {
  const query = given(asked)
  const text = query.machineNoOrImeiOrPurchaseNo ?? ''
  const { productIdList = [], brandIdList = [] } = query
  return call.own.machines
    .filter(machine => isInStock(machine)
      && is(query.status, machine.status)
      && among(query.statusList, machine.status)
      && is(query.purchaseChannelId ?? query.channelId, machine.purchaseChannelId)
      && is(query.ownerId, machine.ownerId)
      && is(query.purchaseBy, machine.purchaseBy)
      && is(query.sellBy, machine.sellBy)
      && is(query.sellChannelId, machine.sellChannelId)
      && (query.paymentStatus === undefined || isSettled(machine) === sameId(query.paymentStatus, 0))
      && is(query.smallStoreStatus, machine.publishPlatforms.includes('小店') ? 2 : 1)
      && (productIdList.concat(brandIdList).length === 0
        || holdsId(productIdList, machine.productId)
        || holdsId(brandIdList, machine.brandId))
      && onDays(query.purchaseBeginTime, query.purchaseEndTime, machine.purchaseTime)
      && [machine.imeiNoFirst, machine.machineNo, machine.purchaseMachineNo].some(number => number.includes(text)))
    .toSorted(newestBy('purchaseTime'))
    .map(machine => companyMachineOf(call, machine))
}

export interface Numbers {
  imeiNo?: string
  imeiNoFirst?: string
  machineNo?: string
  purchaseMachineNo?: string
  platParentOrderIdSelect?: string
}

/** Machines of which one number holds what was asked for. */
export function withNumber({ own }: Colleague, { imeiNo, imeiNoFirst = imeiNo, machineNo, purchaseMachineNo, platParentOrderIdSelect }: Numbers) {
  return own.machines.filter(machine => machine.imeiNoFirst.includes(imeiNoFirst ?? '')
    && machine.machineNo.includes(machineNo ?? '')
    && machine.purchaseMachineNo.includes(purchaseMachineNo ?? '')
    && machine.sellPlatParentOrderId.includes(platParentOrderIdSelect ?? ''))
}

const numbers = { 1: 'imeiNoFirst', 2: 'machineNo', 3: 'purchaseMachineNo' } as const

/** A machine that has no seller yet may become anybody's sale. */
const mayOffer = (call: Colleague, machine: CompanyMachineRecord) =>
  isInScope(call, { ...machine, sellBy: machine.sellBy || call.user.userId! })

/** What is in stock and may be put on sale elsewhere, by the end of a number. */
export function stockByNumber(call: Colleague, { queryType, queryValue }: Record<string, string>) {
  const field = numbers[Number(queryType) as keyof typeof numbers]
  return call.own.machines
    .filter(machine => isInStock(machine) && mayOffer(call, machine) && machine[field].endsWith(queryValue))
    .map(machine => companyMachineOf(call, machine))
}

const prices = [
  { field: 'wholesaleAmount', name: '同行价', right: 'peerPrice' },
  { field: 'retailAmount', name: '零售价', right: 'retailPrice' },
] as const

export function changePrices(call: Colleague, machine: CompanyMachineRecord, given: Record<typeof prices[number]['field'], Amount | null>) {
  for (const { field, name, right } of prices) {
    const price = given[field]
    // Null stands for a price that the user may not see.
    if (price == null || String(price) === String(machine[field]))
      continue
    noteOperation(call, machine, '改价', '', { right, text: `${name}由「${machine[field]}」改为「${price}」` })
    machine[field] = kept(price)
  }
}

/** Every change of a machine leaves its trace. */
export function noteOperation({ own }: Colleague, { orderId, ownerId }: CompanyMachineRecord, operateType: string, remarkMsg: string, amounts?: GuardedText) {
  own.operations.insert({ orderId, ownerId, operateType, remarkMsg, amounts, operateTime: now() })
}

/** What was done with a machine, the newest first; the amounts for who may see them. */
export function operationsOf({ all, own, user }: Colleague, orderId: Id): OperationRecord[] {
  const { userDataPermissions } = all.accounts.get({ userId: user.userId })
  const mayRead = ({ right }: GuardedText) => userDataPermissions.some(key => key === '*:*:*' || key === right)
  return own.operations.filter({ orderId }).toReversed().map(({ amounts, ...operation }) =>
    ({ ...operation, remarkMsg: [operation.remarkMsg, amounts && mayRead(amounts) && amounts.text].filter(Boolean).join('，') }))
}
