/*
 * Books baskets of machines into a company's stock by hand and corrects the model of a machine
 * that is there. Booking itself is left to bookIn, and the quality reports that came with the
 * drafts are saved under the new orderIds. A correction is checked and noted first, and only then
 * written over the machine.
 */
import type { Colleague } from '../company-stock'
import type { Operations } from '../operation'
import type { ManualInboundRequest } from '@/records/baskets'
import type { MachineCorrection } from '@/records/company-stock'
import { kept } from '../amounts'
import { bookIn } from '../company-purchases'
import { noteOperation, refuseTakenImei } from '../company-stock'
import { finenessNames } from '../data/catalogue'
import { saveReport } from '../quality'
import { ok, paged, refuse } from '../reply'

/** Every stand-in for an IMEI is another, whoever asked before. */
let lastStandIn = Date.now()

/** The machines bring their reports with them. */
function bookBasketIn(call: Colleague) {
  // The whole body also goes to bookIn as the third argument, for what concerns the basket rather
  // than one draft.
  const { productParamList: drafts } = call.body as ManualInboundRequest
  const machines = bookIn(call, drafts, call.body)
  // Machines and drafts are matched by position, so bookIn has to return them in the order of the
  // drafts. A draft without orderCheckDetail saves nothing.
  machines.forEach(({ orderId }, at) => drafts[at].orderCheckDetail && saveReport(call, orderId, drafts[at].orderCheckDetail))
  return machines
}

export const company: Operations<'company'> = {
  'GET /erp/purchase/getSimpleProductVrImei/:count': ({ params }) =>
    ok(Array.from({ length: Number(params.count) }, () => `XN${++lastStandIn}`)),
  'POST /erp/purchase/checkPurchaseSimpleProductImei': (call) => {
    // Either way the reply is ok and only its msg tells the outcome, so a refusal has to be caught
    // here.
    const { imeiNoFirst } = call.body
    try {
      refuseTakenImei(call, imeiNoFirst)
      return ok(null, { msg: '校验成功' })
    }
    catch {
      return ok(null, { msg: '该IMEI已存在' })
    }
  },
  'GET /erp/level/typeList1': () => paged(finenessNames.map((levelTypeName, at) => ({ levelTypeId: at + 1, levelTypeName }))),
  'POST /erp/purchase/purchaseManuRecord': call => ok({ childOrderIds: bookBasketIn(call).map(({ orderId }) => orderId) }),
  'POST /erp/purchase/simplePurchaseManuRecord': call => ok(bookBasketIn(call).map(({ orderId }) => ({ orderId }))),

  'POST /erp/store/updateMachineModel': (call) => {
    // The names of category, brand and product are taken apart from the rest, which stays in said.
    const { orderId, categoryId, categoryName, brandId, brandName, productId, productName, ...said } = call.body as MachineCorrection
    const machine = call.own.machines.get(orderId)
    if (!said.imeiNoFirst)
      refuse('请输入IMEI')
    // The machine's own orderId goes along with the check, which runs before anything is written.
    refuseTakenImei(call, said.imeiNoFirst, orderId)
    // Both texts have to be built before the assignment below, which would make the old name equal
    // to the new one.
    const [before, after] = [machine, call.body as MachineCorrection].map(({ productName, skuName }) => `${productName} ${skuName ?? ''}`.trim())
    noteOperation(call, machine, '修改型号信息', `型号由「${before}」改为「${after}」`)
    // This changes the row that get returned, and no update call follows. Of the described
    // features only pjtNet keeps its old value when the request leaves it out.
    Object.assign(machine, {
      ...{ categoryId, categoryName, brandId, brandName, productId, productName },
      skuName: said.skuName,
      pjtColor: said.pjtColor,
      pjtMemory: said.pjtMemory,
      pjtVersion: said.pjtVersion,
      pjtNet: said.pjtNet ?? machine.pjtNet,
      pjtGuarantee: said.guarantee,
      battery_health: said.battery_health,
      purchaseGoodsLevel: said.goodsLevel,
      imeiNoFirst: said.imeiNoFirst,
      phoneDescribe: said.phoneDescribe,
      purchaseMachineNo: said.purchaseMachineNo,
      platChildOrderId: said.platChildOrderId,
      // Null stands for a price that wasn't touched.
      ...said.wholesaleAmount !== null && { wholesaleAmount: kept(said.wholesaleAmount) },
      ...said.retailAmount !== null && { retailAmount: kept(said.retailAmount) },
    })
    return ok()
  },
}
