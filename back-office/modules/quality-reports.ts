/*
 * Reads, saves and deletes the quality reports of machines, and keeps the company's publish
 * settings. Store and company routes work on the same reports, but the store names a machine by
 * `machineId` and the company by `orderId`. Saving for the company can also set prices and publish
 * the machine in the same request.
 */
import type { Call, Operations } from '../operation'
import type { Id } from '@/records/reply'
import { now } from '@/utils/common/times'
import { changePrices, noteOperation } from '../company-stock'
import { offerOnMarketplace } from '../marketplace'
import { saveReport } from '../quality'
import { ok } from '../reply'

/**
 * A missing id and a machine without a report both give null, not a refusal.
 */
const reportOf = ({ own }: Call, machineId: Id | undefined) => ok((machineId && own.reports.find(machineId)) || null)

export const store: Operations<'store'> = {
  'GET /erp/orderCheck/getOrderCheckDetail': call => reportOf(call, call.query.machineId),
  'POST /erp/orderCheck/saveOrderReport': (call) => {
    saveReport(call, call.own.machines.get(call.body.machineId).machineId, call.body)
    return ok()
  },
  'DELETE /erp/orderCheck/delOrderReport': ({ own, query }) => {
    own.reports.remove(query.machineId)
    return ok()
  },
}

const platforms = { releaseSmallStore: '小店', releaseZvt: 'Zelvo塘' }

export const company: Operations<'company'> = {
  'GET /erp/orderCheck/getOrderCheckDetail': call => reportOf(call, call.query.orderId),
  'POST /erp/orderCheck/saveOrderReport': (call) => {
    const { saveOrRelease, wholesalePrice, retailAmount, releaseSmallStore, releaseZvt, ...sent } = call.body
    // Amounts don't belong in the report: a field such as `otherCostsAmount` is dropped for its
    // ending, whereas `orderId` stays.
    const report = Object.fromEntries(Object.entries(sent).filter(([field]) => !/Amount$|Cost$/.test(field))) as typeof sent
    const machine = call.own.machines.get(report.orderId)
    saveReport(call, machine.orderId, report)
    noteOperation(call, machine, '质检报告', '保存质检报告')
    // Anything but 1 ends here, with the report saved and no price or platform changed.
    if (saveOrRelease !== 1)
      return ok()
    // Prices go first, because the marketplace offer below reads `machine.wholesaleAmount`.
    changePrices(call, machine, { wholesaleAmount: wholesalePrice, retailAmount })
    const chosen = Object.entries(platforms).filter(([field]) => Number(call.body[field]) === 1).map(([, name]) => name)
    // Must run before the platform is added: the time is set on first publishing, and a machine
    // already listed there keeps its earlier one.
    if (chosen.includes('小店') && !machine.publishPlatforms.includes('小店'))
      machine.offeredTime = now()
    if (chosen.includes('小店'))
      machine.publishPlatforms = [...new Set([...machine.publishPlatforms, '小店'])]
    if (chosen.includes('Zelvo塘'))
      offerOnMarketplace(call, machine.orderId, machine.wholesaleAmount)
    noteOperation(call, machine, '发布', `发布到${chosen.join('、')}`)
    return ok()
  },
  'DELETE /erp/orderCheck/delOrderReport': (call) => {
    const machine = call.own.machines.get(call.query.orderId)
    call.own.reports.remove(machine.orderId)
    noteOperation(call, machine, '质检报告', '删除质检报告')
    return ok()
  },

  /** None until the company has chosen. */
  'GET /system/sysTenantPurview/getTenantPurview': ({ own }) => ok(own.publishSettings.rows[0] ?? null),
  'POST /system/sysTenantPurview/updateOrInsertPurview': ({ own, body }) => {
    // Clearing the table first leaves a single row, which is the one that the reading route takes.
    own.publishSettings.remove(() => true)
    own.publishSettings.insert(body)
    return ok()
  },
}
