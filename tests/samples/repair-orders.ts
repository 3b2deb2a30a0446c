/*
 * Opens the repair billing screens from the quote to the settlement and its result. They share one
 * order form, written out here because those screens take it whole from the query.
 */
import type { Sample } from '.'
import type { RepairOrder } from '@/records/repair'

/**
 * Has one fault from the list, with an accessory, and one typed in by hand, whose itemId is null.
 * The amounts fit the result row below: 260 and 60 make 320, less the 100 paid in front leaves
 * 220.
 */
const formData: RepairOrder = {
  orderTime: '2026-03-02 10:20:30',
  channelId: 8,
  channelName: '张伟',
  phone: '13911112222',
  source: 1,
  productId: 1,
  productName: 'iPhone 13',
  imei: '356711200345678',
  password: '135790',
  notes: '屏幕显示/触摸异常',
  frontAmount: '100',
  stayMachineStatus: 2,
  repairStatus: 1,
  payStatus: 1,
  orderFaultVOList: [
    {
      itemId: 1,
      itemName: '外屏碎裂',
      price: 280,
      actualPrice: 260,
      warrantyDay: 90,
      repairUserId: 1,
      employeeName: '陈志强',
      faultCostAmount: 20,
      disclaimers: '更换外屏后原有防水性能会下降',
      orderAccessoryVOList: [{ accessoryId: 20, accessoryName: 'iPhone 13 屏幕总成', accessoryNo: 'PJ230718', shopId: 1, shopName: '华强北总店', accessoryCostAmount: 320, useNum: 1, invNum: 4 }],
    },
    { itemId: null, itemName: '按键更换', actualPrice: 60, warrantyDay: 30, repairUserId: 2, employeeName: '林小芳', faultCostAmount: 5, coustom: true },
  ],
}

/**
 * The empty mode copies the form and replaces just its faults. The accessory row takes the first
 * fault's accessories and adds one of its own, so the first fault must keep its list.
 */
export default [
  { route: '/pages-store/repair/billing/failure-quote', as: 'administrator', query: { formData } },
  { route: '/pages-store/repair/billing/failure-quote', as: 'administrator', query: { formData: { ...formData, orderFaultVOList: [] } }, mode: 'empty' },
  { route: '/pages-store/repair/billing/add-repair-acc', as: 'administrator', query: { accDataList: [...formData.orderFaultVOList![0]!.orderAccessoryVOList!, { accessoryName: '屏幕胶', accessoryCostAmount: 2, useNum: 2, custom: true }] } },
  { route: '/pages-store/repair/billing/settlement', as: 'administrator', query: { formData } },
  { route: '/pages-store/repair/billing/billing-success', as: 'administrator', query: { message: { orderId: 25, channelName: '张伟', channelPhone: '13911112222', stayMachineStatus: 2, repairStatus: 1, payStatus: 2, actualAmount: 220 } } },
  { route: '/pages-store/repair/billing/detail-change', as: 'administrator', query: { id: 25 } },
] satisfies Sample[]
