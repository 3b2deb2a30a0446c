/*
 * Serves a company's stock: lists, counts by model and status, a machine's details, corrections
 * and labels. The lists start from companyStock, while the status board filters the machines
 * itself with isInScope. Corrections write into the stored machine and note the change through
 * noteOperation, directly or within what they call.
 */
import type { Colleague } from '../company-stock'
import type { Operations } from '../operation'
import type { BoardQuery, ModelStockRow } from '@/records/company-stock'
import type { Id } from '@/records/reply'
import type { StatusBoard } from '@/records/statistics'
import { fenToYuan } from '@/utils/common/amounts'
import { holdsId, sameId } from '@/utils/common/ids'
import { sum } from '../amounts'
import { changePrices, companyMachineOf, companyStock, isInScope, noteOperation, operationsOf, refuseTakenImei } from '../company-stock'
import { fill } from '../labels/fields'
import { groups } from '../matching'
import { ok, paged } from '../reply'
import { trailOf } from '../workbench'
import { defaultTemplate } from './printing'

/** The stock of one model in one memory and colour, or in any. One that was typed by hand may bear the name of one of the catalogue. */
function ofModel(call: Colleague, { productId, productName, memory, color, ...filter }: Record<string, any>) {
  // With a productId the id alone decides. Without one, rows that have an id are left out, so a
  // typed name doesn't pick up the catalogue model of the same name.
  return companyStock(call, filter).filter(row => (productId ? sameId(row.productId, productId) : !row.productId && row.productName === productName)
    && (!memory || row.pjtMemory === memory)
    && (!color || row.pjtColor === color))
}

function byModel(rows: ReturnType<typeof companyStock>): ModelStockRow[] {
  // Models typed by hand have no id and are grouped by their name instead.
  return groups(rows, ({ productId, productName }) => String(productId || productName), (ofOne) => {
    // The average is worked out in fen: costs of 1000 and 1001 make 2001 * 100 / 2 = 100050 fen,
    // which is 1000.50 yuan. A group comes from at least one row, so there is no division by zero.
    const totalCount = sum(ofOne.map(({ totalCost }) => totalCost))
    return {
      productId: ofOne[0].productId ?? '',
      productName: ofOne[0].productName,
      productIdCount: ofOne.length,
      totalCount,
      averageUnitCost: fenToYuan(totalCount * 100 / ofOne.length, 'number'),
    }
  })
}

export const company: Operations<'company'> = {
  'POST /erp/purchase/appInLibraryList': call => paged(companyStock(call, call.body), call.body),
  'POST /erp/purchase/selectCountForAppStoreCount': (call) => {
    const costs = companyStock(call, call.body).map(({ totalCost }) => totalCost)
    return ok({ stockTotal: costs.length, purchaseTotalAmount: sum(costs) })
  },
  'POST /erp/board/byStatus/v106': (call) => {
    const { statusList }: BoardQuery = call.body
    const machines = call.own.machines.filter(machine => statusList.includes(machine.status) && isInScope(call, machine))
    // Each status asked for gets an entry, with 0 if no machine has it.
    return ok({
      storeCount: machines.length,
      totalCost: sum(machines.map(machine => companyMachineOf(call, machine).totalCost)),
      statusCount: Object.fromEntries(statusList.map(code => [code, machines.filter(({ status }) => status === code).length])),
    } satisfies StatusBoard)
  },
  'POST /erp/store/appStoreListCountV2': call => paged(byModel(companyStock(call, call.body)), call.query),
  'POST /erp/store/appStoreListByProductNameCountV2': (call) => {
    const rows = ofModel(call, call.body)
    // The memory choices ignore the present selection, so picking 256G still leaves 128G to switch
    // to. The colours come from the narrowed rows and count just the machines of the chosen
    // memory.
    const inAnyMemory = ofModel(call, { ...call.body, memory: '', color: '' })
    return ok({
      memory: groups(inAnyMemory, ({ pjtMemory }) => pjtMemory, (_, memory) => ({ memory })),
      color: groups(rows, ({ pjtColor }) => pjtColor, (ofColor, color) => ({ color, productIdCount: ofColor.length })),
    })
  },
  'POST /erp/store/appStoreListByProductNameV2': call => paged(ofModel(call, call.body), call.query),

  'GET /erp/purchase/selectStockDetail/:orderId': (call) => {
    const machine = call.own.machines.get(call.params.orderId)
    return ok({ ...companyMachineOf(call, machine), ...trailOf(call, machine.orderId) })
  },
  'GET /erp/order/handleOperateDetail': call => paged(operationsOf(call, call.query.orderId)),

  'POST /erp/purchase/productInfoAlter': (call) => {
    const { orderId, updateType, imeiNoFirst, pjtColor, pjtMemory } = call.body
    const machine = call.own.machines.get(orderId)
    // Type 0 corrects the IMEI; any other type sets memory and colour together.
    if (updateType === 0) {
      // The check comes first, so a refused number leaves neither a note nor a change.
      refuseTakenImei(call, imeiNoFirst, orderId)
      // The note quotes the old number and has to be written before the machine changes.
      noteOperation(call, machine, '修改IMEI', `IMEI由「${machine.imeiNoFirst}」改为「${imeiNoFirst}」`)
      machine.imeiNoFirst = imeiNoFirst
    }
    else {
      // As with the IMEI, the old values must be noted before they are overwritten.
      noteOperation(call, machine, '修改型号信息', `内存、颜色由「${machine.pjtMemory} ${machine.pjtColor}」改为「${pjtMemory} ${pjtColor}」`)
      Object.assign(machine, { pjtColor, pjtMemory })
    }
    return ok()
  },
  'POST /erp/purchase/updatePhoneDescribe': (call) => {
    const machine = call.own.machines.get(call.body.orderId)
    machine.phoneDescribe = call.body.phoneDescribe
    // This note quotes the new description, so it follows the change.
    noteOperation(call, machine, '修改机器描述', machine.phoneDescribe)
    return ok()
  },
  'POST /erp/store/updateMachinePriceV2': (call) => {
    changePrices(call, call.own.machines.get(call.body.orderId), call.body)
    return ok()
  },

  'POST /erp/print/printer': (call) => {
    const template = defaultTemplate(call)
    const { orderIds, parentIds = [] }: { orderIds?: Id[], parentIds?: Id[] } = call.body
    // orderIds takes precedence, and even an empty list of them gives no labels. The purchases in
    // parentIds are used when orderIds is missing altogether.
    const machines = orderIds?.map(id => call.own.machines.get(id)) ?? call.own.machines.filter(({ purchaseParentId }) => holdsId(parentIds, purchaseParentId))
    // Four fields get the names that the label is filled by; the others go along under their own.
    // One filled copy of the template's data goes out per machine.
    return ok(machines.map(({ pjtMemory, pjtColor, purchaseGoodsLevel, battery_health, ...machine }) => {
      return fill(template.data, { ...machine, memory: pjtMemory, color: pjtColor, fineness: purchaseGoodsLevel, batteryHealth: battery_health })
    }))
  },
}
