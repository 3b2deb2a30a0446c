/*
 * Turns the finished inspection or repair of machines into a handover to the next person. The
 * handlers rename the request's own result field to `result`, and `finish` passes the machines to
 * `handOver`, then writes the description and, for machines going on sale, the sale terms onto
 * those that succeeded. Repairs check labour and accessories before the handover and book them
 * after it. The simple repair hands nothing on and only adds to the cost of a machine in stock.
 * The code relies on `refuse` never returning.
 */
import type { Colleague } from '../company-stock'
import type { CompanyMachineRecord, GuardedText } from '../data/company-stock'
import type { Operations } from '../operation'
import type { Id } from '@/records/reply'
import type { CheckFinishedItem, CheckFinishRequest, ConsumedAccessory, RepairFinishRequest, SimpleRepair } from '@/records/workbench'
import { sameId } from '@/utils/common/ids'
import { orderStatusEnum } from '@/utils/common/machine-status'
import { kept, sum } from '../amounts'
import { isInStock, noteOperation } from '../company-stock'
import { ok, refuse } from '../reply'
import { handOver, roleAfter, roleOf } from '../workbench'

const { CHECK_ING, REPAIR_ING, TO_BE_GROUND } = orderStatusEnum

/**
 * The id is the division times ten plus the position: division 1 gives 10 for A级 to 13 for D级,
 * division 2 gives 20 for S级 to 23 for B+级. Any division other than 1 gets the second list.
 * Reordering a list changes what the ids already stored mean.
 */
const gradesOf = (divisonType: number) => (divisonType === 1 ? ['A', 'B', 'C', 'D'] : ['S', 'A+', 'A', 'B+'])
  .map((level, at) => ({ levelTypeId: divisonType * 10 + at, levelTypeName: `${level}级` }))

type SaleTerms = Partial<Pick<CheckFinishRequest, 'groundChannelId' | 'groundReference' | 'platParentOrderId' | 'groundAppearanceLevel' | 'groundNumLevel'>>

/** What a machine takes with it to the shelf. */
function prepareForSale(call: Colleague, machine: CompanyMachineRecord, { groundChannelId, groundReference, platParentOrderId, ...grades }: SaleTerms) {
  const { channelId, channelName } = call.own.channels.get(groundChannelId!)
  // An empty order number keeps the one that the machine already has.
  Object.assign(machine, { sellChannelId: channelId, sellPlatParentOrderId: platParentOrderId || machine.sellPlatParentOrderId })
  const gradeName = (divisonType: number, id?: Id) => gradesOf(divisonType).find(({ levelTypeId }) => sameId(levelTypeId, id))?.levelTypeName
  const terms = {
    销售渠道: channelName,
    销售参考价: groundReference,
    同行等级: gradeName(1, grades.groundAppearanceLevel),
    平台等级: gradeName(2, grades.groundNumLevel),
  }
  // Terms without a value are left out of the note. With reference price 2000, level 11 and no
  // platform level it ends in 销售参考价：2000，同行等级：B级.
  noteOperation(call, machine, '待销售上架', Object.entries(terms).flatMap(([name, value]) => value ? `${name}：${value}` : []).join('，'))
}

const isForSale = (result: Id) => sameId(result, TO_BE_GROUND.code)

/**
 * The common shape for inspections and repairs, so that `finish` needs to know neither request.
 */
interface WorkResult extends SaleTerms {
  orderId: Id
  result: Id
  nextHandler: Id
  phoneDescribe: string
}

interface Work {
  /** The state that the result ends. */
  from: number
  /** As what the receiver takes the machines, where the request says it. */
  intention?: string
  remark?: string
  amounts?: GuardedText
}

/** Hands machines on with the result of the work at them, all to the same person. */
function finish(call: Colleague, results: WorkResult[], { from, intention, ...said }: Work) {
  // The first result decides the outcome and the receiver for the whole list, so the list must not
  // be empty.
  const [{ result, nextHandler }] = results
  if (!nextHandler)
    refuse('请选择接收人')
  // Checked before `handOver`, because `prepareForSale` needs the channel only once the handover
  // is done, too late to refuse.
  if (isForSale(result))
    call.own.channels.find(results[0].groundChannelId!) ?? refuse('请选择销售渠道')
  // A stated intention must be a key of `roleOf`. Without one the role follows from the result and
  // the receiver.
  const role = intention ? roleOf[intention] ?? refuse('请选择接收角色') : roleAfter(call, result, nextHandler)
  const outcome = handOver(call, results.map(({ orderId }) => orderId), { to: nextHandler, role, result: Number(result), from, ...said })
  for (const machine of outcome.successList) {
    // Matched by id and not by position, since `successList` may lack some of the machines asked
    // for.
    const { phoneDescribe, ...terms } = results.find(({ orderId }) => sameId(orderId, machine.orderId))!
    machine.phoneDescribe = phoneDescribe
    if (isForSale(result))
      prepareForSale(call, machine, terms)
  }
  return outcome
}

/** The same for one machine, which is refused as a whole. */
function finishOne(call: Colleague, result: WorkResult, work: Work) {
  // With a single machine, a failed entry becomes the refusal of the whole request, where a batch
  // returns its failures beside its successes.
  const { successList: [machine], failedList: [refused] } = finish(call, [result], work)
  return machine ?? refuse(refused.resultMsg)
}

/**
 * Checks the stock and works out the cost, but changes nothing until the caller runs `book`. An
 * amount equal to the stock still passes.
 */
function consume({ own }: Colleague, lines: ConsumedAccessory[]) {
  const consumed = lines.map(({ accessoriesId, accessoriesAmount }) => ({ accessory: own.repairAccessories.get(accessoriesId), amount: accessoriesAmount }))
  const short = consumed.find(({ accessory, amount }) => amount > accessory.accessoriesInventory)?.accessory
  if (short)
    refuse(`${short.accessoriesName}库存不足，仅剩${short.accessoriesInventory}件`)
  // Two pieces at 30 and one at 15.5 cost 75.5.
  return {
    cost: sum(consumed.map(({ accessory, amount }) => Number(accessory.accessoriesPrice) * amount)),
    book() {
      for (const { accessory, amount } of consumed) {
        accessory.accessoriesInventory -= amount
        accessory.usedAmount = (accessory.usedAmount ?? 0) + amount
      }
    },
  }
}

/**
 * Text that is no number becomes NaN, which fails `>= 0` and is refused just like a negative cost.
 * Zero is allowed.
 */
function labourOf({ maintenanceCost }: { maintenanceCost: string }) {
  const labour = Number(kept(maintenanceCost))
  return labour >= 0 ? labour : refuse('请输入正确的维修工费')
}

/**
 * No labour gives undefined, so that no note about a cost of 0 is made.
 */
const labourText = (labour: number): GuardedText | undefined => labour ? { right: 'totalCost', text: `维修工费${labour}元` } : undefined

export const company: Operations<'company'> = {
  'GET /erp/level/typeList': ({ query }) => ok(gradesOf(Number(query.divisonType))),

  'POST /erp/check/checkFinish': (call) => {
    const { checkResult: result, intention, ...rest }: CheckFinishRequest = call.body
    finishOne(call, { ...rest, result }, { from: CHECK_ING.code, intention })
    return ok()
  },
  'POST /erp/check/checkFinishList': (call) => {
    const items: (CheckFinishedItem & SaleTerms & { orderId: Id })[] = call.body.checkFinishedParams
    const results = items.map(({ checkResult: result, salePrice: groundReference, ...item }) => ({ ...item, result, groundReference }))
    // The empty list is refused here because `finish` reads the first result.
    return results.length ? ok(finish(call, results, { from: CHECK_ING.code })) : refuse('请选择机器')
  },

  'GET /erp/store/queryMaintenanceCost/:orderId': ({ own, params }) => ok(own.machines.get(params.orderId).maintenanceCost),
  'GET /erp/repair/accessories/getAccessoriesListWithParent': ({ own }) => {
    const { rows } = own.repairAccessories
    return ok({ haveAccessories: rows.length > 0 }, { rows, total: rows.length })
  },
  'POST /erp/repair/repairFinish': (call) => {
    const { repairResult: result, intention, repairItem, repairRemark, ...rest }: RepairFinishRequest = call.body
    const labour = labourOf(rest)
    const accessories = consume(call, repairItem)
    // Lines with amount 0 are not mentioned. One 屏幕 and two 电池 become 屏幕x1，电池x2, followed by the
    // remark if there is one.
    const used = repairItem.filter(({ accessoriesAmount }) => accessoriesAmount).map(({ accessoriesName, accessoriesAmount }) => `${accessoriesName}x${accessoriesAmount}`)
    const remark = [...used, repairRemark].filter(Boolean).join('，')
    const machine = finishOne(call, { ...rest, result }, { from: REPAIR_ING.code, intention, remark, amounts: labourText(labour) })
    // Booked only after `finishOne` has returned, so a refused handover uses up no accessories.
    // The costs below are added to earlier ones, with labour and accessories kept in separate
    // fields.
    accessories.book()
    machine.maintenanceCost = sum([machine.maintenanceCost, labour])
    machine.consumptionCost = sum([machine.consumptionCost, accessories.cost])
    return ok()
  },
  'POST /erp/repair/simpleRepairFinish': (call) => {
    const { orderId, maintenanceItems, phoneDescribe, ...rest }: SimpleRepair = call.body
    const machine = call.own.machines.get(orderId)
    // No handover takes place here that could refuse the machine, so the stock is checked
    // directly.
    if (!isInStock(machine))
      refuse('机器已不在库存中')
    const labour = labourOf(rest)
    Object.assign(machine, { phoneDescribe, maintenanceCost: sum([machine.maintenanceCost, labour]) })
    noteOperation(call, machine, '维修', maintenanceItems, labourText(labour))
    return ok()
  },
}
