import type { MachineRecord } from './data/stock'
import type { Call } from './operation'
import type { StoreUserInfo } from '@/records/account'
import type { MediaEntry } from '@/records/media'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import type { WholeSaleRecord } from '@/records/sales'
import type { StockCategory, WholeStockRow } from '@/records/stock'
import dayjs from 'dayjs'
import { sameId } from '@/utils/common/ids'
import { mask, sum } from './amounts'
import { listingOf } from './marketplace'
import { groups } from './matching'
import { refuse } from './reply'

/** Somebody of a store asks. */
export type Clerk = Call<'store'>
export const isClerk = (call: Call): call is Clerk => call.edition === 'store'

export function refuseOthersThanAdministrator({ user }: Clerk) {
  if (!user.tenantAdminFlag)
    refuse('暂无权限，请联系管理员')
}

/** Whether the user may see these amounts, the books, or Xianyu. */
export const mayKnow = (user: StoreUserInfo, what: 'isCost' | 'isWholesale' | 'isRetail' | 'accountDetail' | 'xyView') => user.allAuth === 1 || user[what] === 1

/** Whether the user's rights take in the machine. One that nobody has booked in is everybody's. */
export function reaches(user: StoreUserInfo, scope: 'viewScope' | 'updateScope' | 'delScope', { ownerId }: MachineRecord) {
  return user.allAuth === 1 || user[scope] === 1 || (user[scope] === 2 && (!ownerId || sameId(ownerId, user.userId)))
}

/** Somebody may see all sales, their own, or none. */
export const maySee = ({ user }: Clerk) => ({ sellUserId }: { sellUserId: Id }) =>
  user.allAuth === 1 || user.sellData === 0 || (user.sellData === 1 && sameId(sellUserId, user.userId))

/** Of a sale that the user may not see: that the machine is gone is no secret, but what came in for it is. */
const covered = (sale: WholeSaleRecord): WholeSaleRecord =>
  ({ ...sale, sellAmount: mask, otherAmount: mask, ...sale.sellType === 2 && { refundAmount: mask, billAmount: mask } })

/** What the user sees of the stock. */
export const stockOf = ({ own, user }: Clerk) =>
  own.machines.filter(machine => machine.machineStatus === 2 && reaches(user, 'viewScope', machine))

/** Those that something is to be done with. One that has left the stock refuses the whole. */
export function inStock(call: Clerk, machineIds: Id[]) {
  const stock = stockOf(call)
  const machines = [...new Set(machineIds.map(String))]
    .map(id => stock.find(({ machineId }) => sameId(machineId, id)) ?? refuse('机器不在库存中，请刷新后重试'))
  return machines.length ? machines : refuse('请选择机器')
}

export const mainPicture = (media: MediaEntry[]) => media.find(({ type }) => type !== 'video')?.url ?? ''

/** A machine as the user may see it. */
export function rowOf(call: Clerk, machine: MachineRecord): WholeStockRow & MachineRecord & { sellVOList: WholeSaleRecord[] } {
  const { own, user } = call
  // What a machine that waits still lacks has to be typed.
  const shown = (flag: 'isCost' | 'isWholesale' | 'isRetail', amount: Amount) =>
    mayKnow(user, flag) || (machine.machineStatus === 1 && amount === '') ? amount : mask
  const plain = (amount: Amount) => amount === '' || amount === mask ? null : Number(amount)
  const totalCost = shown('isCost', sum([machine.purchaseAmount, machine.otherCostsAmount]))
  const wholesaleAmount = shown('isWholesale', machine.wholesaleAmount)
  const retailAmount = shown('isRetail', machine.retailAmount)

  const sellVOList = own.sales.filter({ machineId: machine.machineId }).toReversed().map(sale => maySee(call)(sale) ? sale : covered(sale))
  const days = dayjs(machine.machineStatus === 3 ? sellVOList[0]?.sellTime : undefined).diff(machine.purchaseTime || machine.createTime, 'day')
  const onMarketplace = listingOf(call, machine.machineId)
  const onXianyu = own.xianyuGoods.filter({ machineId: machine.machineId }).map(({ productStatus }) => productStatus)
  const platforms = {
    小店: machine.storeMallFlag === 2,
    Zelvo同售: own.listings.filter({ machineId: machine.machineId }).some(({ productStatus }) => [1, 5].includes(productStatus)),
    Zelvo塘: onMarketplace?.machineStatus === 1,
    闲鱼C2C: onXianyu.includes(2),
  }
  return {
    ...machine,
    pjtMemory: machine.memory,
    pjtVersion: machine.systemVersion,
    pjtGuarantee: machine.guarantee,
    purchaseChannelId: machine.channelId,
    purchaseAmount: shown('isCost', machine.purchaseAmount),
    otherCostsAmount: shown('isCost', machine.otherCostsAmount),
    totalCost,
    isViewCost: totalCost !== mask,
    wholesaleAmount,
    retailAmount,
    // Without it nobody could tell a loss.
    totalCostNot: sum([machine.purchaseAmount, machine.otherCostsAmount]),
    wholesaleAmountNot: plain(wholesaleAmount),
    retailAmountNot: plain(retailAmount),
    betweentNum: days,
    betweentDay: `${days}天`,
    publishPlatforms: Object.entries(platforms).filter(([, published]) => published && machine.machineStatus === 2).map(([name]) => name),
    isCosell: !onXianyu.some(state => state === 2 || state === 3),
    isReport: own.reports.some(machine.machineId),
    isAddZvt: !onMarketplace,
    homeImageUrl: mainPicture(machine.imageList),
    appearanceImg: machine.imageList.filter(({ type }) => type !== 'video').map(({ url }) => url),
    isDelAuth: reaches(user, 'delScope', machine),
    sellVOList,
  }
}

/** What lists of all kinds say of a machine. */
export const factsOf = ({ productName, memory, color, fineness, buyChannel, guarantee, batteryHealth }: Pick<WholeStockRow, 'productName' | 'memory' | 'color' | 'fineness' | 'buyChannel' | 'guarantee' | 'batteryHealth'>) =>
  ({ productName, memory, color, fineness, buyChannel, guarantee, batteryHealth })

/** Also one that has been deleted. */
export const everMachine = ({ own }: Clerk, machineId: Id) => own.machines.find(machineId) ?? own.deletedMachines.get(machineId)

/** A machine that the user may see, in stock or not. */
export function machineOf(call: Clerk, machineId: Id) {
  const machine = call.own.machines.get(machineId)
  return reaches(call.user, 'viewScope', machine) ? machine : refuse('记录不存在')
}

/** `machineId` may have it already. */
export function refuseTakenImei({ own }: Clerk, imei: string, machineId?: Id) {
  const holders = imei ? own.machines.filter({ machineStatus: 2, imeiNoFirst: imei }) : []
  if (holders.some(holder => !sameId(holder.machineId, machineId)))
    refuse('该IMEI已在库存中')
}

/** Their models by category and brand, as in the catalogue; those typed by hand come first. */
export function modelTree(machines: MachineRecord[]): StockCategory[] {
  const rank = ({ categoryId, productId }: MachineRecord) => Number(categoryId) * 1e6 + Number(productId || 0)
  return groups(machines.toSorted((one, other) => rank(one) - rank(other)), row => row.categoryName, ofCategory => ({
    categoryId: ofCategory[0].categoryId,
    categoryName: ofCategory[0].categoryName,
    brandData: groups(ofCategory, row => row.brandName || '其他', (ofBrand, brandName) => ({
      brandName,
      productData: groups(ofBrand, row => row.productName, ([{ productId }, ...more], productName) => ({ productId: productId!, productName, machineNum: 1 + more.length })),
    })),
  }))
}
