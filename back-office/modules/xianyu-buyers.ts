/*
 * Offers as tasks what buyers and sellers would do on Xianyu itself: goods on sale can be bought,
 * and orders can be moved on. `waiting` builds the tasks from the tables, and each choice is a
 * function that changes the records when it is run. For orders, the choices come from the table
 * `steps`, so a new transition needs only a new row there.
 */
import type { XianyuOrderRecord } from '../data/xianyu'
import type { Call, Operations } from '../operation'
import type { Task } from '../tasks'
import type { Id } from '@/records/reply'
import { now } from '@/utils/common/times'
import { boughtBy, byLastChange, goodsAfter, inState } from '../data/xianyu'
import { newestBy } from '../matching'
import { tasks } from '../tasks'

type Tables = Call['all']

const nameOf = (all: Tables, machineId: Id) => all.machines.find(machineId)?.productName

/** What buyers do on Xianyu, and what sellers do in its app: the order's next state, and the time that it notes. */
const steps: { from: XianyuOrderRecord['orderStatus'][], choice: string, to: XianyuOrderRecord['orderStatus'], time: keyof XianyuOrderRecord, wants?: (order: XianyuOrderRecord) => boolean }[] = [
  { from: [1], choice: '买家付款', to: 2, time: 'payTime' },
  { from: [1], choice: '买家取消', to: 5, time: 'cancelTime' },
  { from: [3], choice: '买家确认收货', to: 4, time: 'confirmTime' },
  { from: [2, 3, 4], choice: '买家申请退款', to: 7, time: 'refundApplicationTime' },
  { from: [7], choice: '卖家同意退货', to: 8, time: 'handleTime', wants: ({ deliveryTime }) => Boolean(deliveryTime) },
  { from: [7], choice: '卖家同意退款', to: 11, time: 'refundTime', wants: ({ deliveryTime }) => !deliveryTime },
  { from: [8], choice: '买家寄回', to: 9, time: 'returnTime' },
  { from: [9], choice: '卖家确认收货', to: 11, time: 'refundTime' },
]

function orderTask(all: Tables, order: XianyuOrderRecord): Task {
  const goods = all.xianyuGoods.get(order.goodsId)
  // A step is offered if the order is in one of its `from` states and `wants` agrees. In state 7,
  // an order that was sent gets the return, to state 8, and one never sent gets the refund at
  // once, to 11.
  const choices = steps.filter(({ from, wants }) => from.includes(order.orderStatus) && (!wants || wants(order))).map(({ choice, to, time }) => [choice, () => {
    Object.assign(order, { orderStatus: to, [time]: now() }, to === 5 && { cancelReason: '买家不想要了' })
    // The goods follow the order only while they are still in state 3, so goods that have moved on
    // are not overwritten by a later step.
    if (goods.productStatus === 3 && goodsAfter(to) !== 3)
      Object.assign(goods, inState(goodsAfter(to)))
  }])
  // An order in a final state has no choices. `waiting` drops it before cutting the list to eight,
  // so such orders take up no places.
  return { key: `order-${order.xyOrderId}`, text: `${order.buyerNickName}的订单：${nameOf(all, goods.machineId)}`, choices: Object.fromEntries(choices) }
}

/** The last ones that were put on sale, and the last that something happened with. */
const waiting = (all: Tables): Task[] => [
  ...all.xianyuGoods.filter({ productStatus: 2 }).toSorted(newestBy('listingTime')).slice(0, 4).map((goods): Task => ({
    key: `goods-${goods.id}`,
    text: `在售：${nameOf(all, goods.machineId)} ${goods.priceAmount}元`,
    choices: {
      买下并付款: () => {
        // Buying skips the unpaid state: the goods go to 3 and the order starts at 2 with both
        // times set. It is booked on the first shop that the goods are listed in.
        Object.assign(goods, inState(3))
        const { tenantId, id: goodsId, xyStroreIdList: [xyStroreId] } = goods
        all.xianyuOrders.insert({ tenantId, goodsId, xyStroreId, orderStatus: 2, ...boughtBy(all.xianyuGoods.rows.length + all.xianyuOrders.rows.length), orderTime: now(), payTime: now() })
      },
    },
  })),
  ...all.xianyuOrders.rows.toSorted(byLastChange).map(order => orderTask(all, order)).filter(({ choices }) => Object.keys(choices).length).slice(0, 8),
]

export const both: Operations = tasks('xianyu', waiting)
