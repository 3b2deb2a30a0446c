import type { Operations } from '../operation'
import { ok } from '../reply'

export const both: Operations = {
  'GET /erp/syncSell/getSyncSellStatus': ({ own }) => {
    const [registered] = own.coSelling.rows
    return ok({ isOpen: Boolean(registered), platType: registered?.platType ?? [], platTypeNameStr: registered?.platTypeNameStr ?? '' })
  },
  'GET /erp/syncSell/getOrderDeliveryCount': ({ own }) => ok(own.coSelling.rows[0]?.newOrders ?? 0),
}
