import type { Id } from '@/records/reply'
import type { ConsumedAccessory, HandoverMachineRow, InspectedMachine } from '@/records/workbench'

declare module '@/framework/routes' {
  interface ScreenQueries {
    /** An arrival's machines. `oid` is its `sourceOrderId` when it is a first purchase (5), else its `orderId`. */
    '/pages-company/library-work/match-derails': { oid: Id, arrivalType: number, editFinish?: Id }

    /** The number of a machine that is searched for at once. */
    '/pages-company/zj-workbench/checkOperate/index': { machineNo?: string }
    /** A machine that was found by its number. */
    '/pages-company/zj-workbench/checkOperate/detail': { orderId: Id }
    /** A machine under inspection. */
    '/pages-company/zj-workbench/checking/detail': { orderId: Id }
    '/pages-company/zj-workbench/checking/detailBatch': { checkFinishedParams: HandoverMachineRow[] }
    /** Several machines that go on sale, with what was chosen for all of them. */
    '/pages-company/zj-workbench/checking/onSales': {
      checkFinishedParams: InspectedMachine[]
      /** The result. */
      onSales: string
      sellChannelName: string
      groundChannelId: Id
      applyUserName: string
      nextHandler: Id
      groundAppearanceLevel?: Id
      groundNumLevel?: Id
      groundNumLevelName?: string
      phoneDescribe?: string
    }

    /** A machine that was found by its number. */
    '/pages-company/wx-workbench/repairOperate/detail': { param: { orderId: Id, productId?: Id | null, machineNo: string } }
    /** A machine under repair. */
    '/pages-company/wx-workbench/underRepair/toRepair': { orderId: Id, productId?: Id | null, machineNo: string }
    /** `chosen` is what was chosen there before. */
    '/pages-company/wx-workbench/repairOperate/repairItem': { orderId: Id, productId?: Id | null, chosen?: ConsumedAccessory[] }
  }
}

declare module '@/framework/channel' {
  interface ChannelEvents {
    /** From the result forms: the machine has been handed on. */
    resultRecorded: []
    /** From the prices of several machines, as it goes: what was typed there. */
    machinesPriced: [machines: InspectedMachine[]]
    /** What a repair has used up. */
    accessoriesConsumed: [accessories: ConsumedAccessory[]]
  }
}
