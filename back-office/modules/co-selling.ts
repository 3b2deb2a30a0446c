import type { Operations } from '../operation'
import type { Id } from '@/records/reply'
import { sameId } from '@/utils/common/ids'
import { ok } from '../reply'

export const both: Operations = {
  'GET /erp/syncSell/getSyncSellStatus': ({ own }) => {
    const [registered] = own.coSelling.rows
    return ok({ isOpen: Boolean(registered && !registered.openStep), platType: registered?.platType ?? [], platTypeNameStr: registered?.platTypeNameStr ?? '' })
  },
  'GET /erp/zvt/getTenantSignAndUnpaid': ({ own }) => {
    const [registered] = own.coSelling.filter(({ openStep }) => openStep !== undefined)
    return ok(registered ? { collectDataId: registered.tenantId, type: registered.openStep, tenantId: registered.tenantId } : {})
  },
  'GET /erp/zvt/earnestMoneyOrder/getQrCode': ({ query }) => ok({ payUrl: `https://pay.zelvo.example/deposit/${query.dataId}`, earnestMoney: '2000.00' }),
  'GET /erp/zvt/getCollectDataQysUrl': ({ query }) => ok(`https://sign.zelvo.example/contract/${query.dataId}`),
  'GET /erp/syncSell/getOrderDeliveryCount': ({ own }) => ok(own.coSelling.rows[0]?.newOrders ?? 0),
}

export const store: Operations<'store'> = {
  'POST /erp/syncSell/getObligationByMachineIds': ({ own, body }) =>
    ok(own.listings.filter({ productStatus: 5 }).some(({ machineId }) => body.machineIdList.some((id: Id) => sameId(id, machineId)))),
}
