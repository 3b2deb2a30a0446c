import type { Colleague } from './company-stock'
import type { CompanyMachineRecord, GuardedText } from './data/company-stock'
import type { HandoverRecord } from './data/workbench'
import type { InspectionTrail, RepairTrail } from '@/records/company-stock'
import type { Id } from '@/records/reply'
import type { CheckFinishedList, RefusedMachine, WorkRole } from '@/records/workbench'
import dayjs from 'dayjs'
import { sameId } from '@/utils/common/ids'
import { orderStatusEnum } from '@/utils/common/machine-status'
import { now } from '@/utils/common/times'
import { isInStock, noteOperation } from './company-stock'
import { statusName } from './data/company-stock'
import { refuse } from './reply'

const { TO_BE_CHECK, CHECK_ING, TO_BE_REPAIR, REPAIR_ING, TO_BE_SCRAP } = orderStatusEnum

const underWork: number[] = [CHECK_ING.code, REPAIR_ING.code]

/** What "intention" calls them. */
export const roleOf: Record<string, WorkRole> = { 400: 'keeper', 500: 'checker', 550: 'repairer' }

export const roleNames: Record<WorkRole, string> = { keeper: '库管', checker: '质检', repairer: '维修' }

/** Records still name those whose account is cancelled. */
const hasLeft = ({ all }: Colleague, userId: Id) => !all.accounts.some({ userId })

export const hasRole = (call: Colleague, userId: Id, role: WorkRole) =>
  !hasLeft(call, userId) && call.own.users.get(userId).roles.some(({ roleName }) => roleName === roleNames[role])

const nameOf = ({ own }: Colleague, userId: Id) => own.users.find(userId)?.userName ?? ''

export const isReceived = ({ applyTime }: HandoverRecord) => applyTime !== ''

/** The newest hand-over of each machine that was ever handed over, by the machine's id. */
export const newestHandovers = ({ own }: Colleague) => new Map(own.handovers.rows.map(handover => [String(handover.orderId), handover]))

export interface Outcome extends CheckFinishedList {
  successList: CompanyMachineRecord[]
  failedList: RefusedMachine[]
}

/** Does it with every machine that nothing is to be said against; the others are named with the reason. */
function each(call: Colleague, orderIds: Id[], objection: (machine: CompanyMachineRecord, last?: HandoverRecord) => string | false | undefined, act: (machine: CompanyMachineRecord, last?: HandoverRecord) => void): Outcome {
  const newest = newestHandovers(call)
  const outcome: Outcome = { successList: [], failedList: [] }
  for (const orderId of new Set(orderIds.map(String))) {
    const machine = call.own.machines.get(orderId)
    const last = newest.get(orderId)
    const isHere = isInStock(machine) || machine.status === TO_BE_SCRAP.code
    const resultMsg = isHere ? objection(machine, last) : '机器已售出或已不在库存中'
    if (resultMsg) {
      outcome.failedList.push({ machineNo: machine.machineNo, resultMsg })
      continue
    }
    act(machine, last)
    outcome.successList.push(machine)
  }
  return outcome
}

const isOthers = (call: Colleague, last: HandoverRecord) => !sameId(last.applyBy, call.user.userId) && `机器已移交给${nameOf(call, last.applyBy)}`

/** Receives what was handed to whoever asks. Once more does no harm. */
export function take(call: Colleague, orderIds: Id[]): Outcome {
  return each(call, orderIds, (_, last) => last ? isOthers(call, last) : '机器没有移交记录', (machine, last) => {
    if (isReceived(last!))
      return
    last!.applyTime = now()
    machine.ownerId = call.user.userId
    machine.status = { keeper: machine.status, checker: CHECK_ING.code, repairer: REPAIR_ING.code }[last!.role]
    noteOperation(call, machine, '接收', `${call.user.userName}作为${roleNames[last!.role]}接收，机器为「${statusName(machine.status)}」`)
  })
}

interface Step {
  /** Who takes the machines next, and as what. */
  to: Id
  role: WorkRole
  /** The state that a result gives them. Without one, their work isn't done yet. */
  result?: number
  /** The state that a result ends: 520 or 560. */
  from?: number
  remark?: string
  amounts?: GuardedText
  /** 1: handed on before the work was done. */
  statusChange?: 0 | 1
}

/**
 * Hands machines to somebody, as one batch. What lies in the warehouse every keeper can hand over,
 * anything else only who has received it.
 */
export function handOver(call: Colleague, orderIds: Id[], { to, role, result, from, remark = '', amounts, statusChange = 0 }: Step): Outcome {
  const { own, user } = call
  if (hasLeft(call, to))
    refuse('接收人的账号已注销，请重新选择')
  const batchNo = `PC${dayjs().format('YYMMDD')}${String(own.handovers.rows.length + 1).padStart(4, '0')}`
  const distributeTime = now()

  const objection = ({ status }: CompanyMachineRecord, last?: HandoverRecord) => {
    if (result && !(from ? status === from : underWork.includes(status)))
      return (last && isOthers(call, last)) || '机器不在质检或维修中'
    if (!last || (last.role === 'keeper' && isReceived(last)))
      return
    return isOthers(call, last) || (!isReceived(last) && '机器尚未接收')
  }
  return each(call, orderIds, objection, (machine) => {
    const logo = ({ [CHECK_ING.code]: 1, [REPAIR_ING.code]: 2 } as const)[machine.status] ?? 0
    const unfinished = [machine.status, TO_BE_CHECK.code, TO_BE_REPAIR.code][logo]
    machine.status = result ?? { keeper: unfinished, checker: TO_BE_CHECK.code, repairer: TO_BE_REPAIR.code }[role]
    own.handovers.insert({
      orderId: machine.orderId,
      batchNo,
      distributeBy: user.userId,
      applyBy: to,
      role,
      remark,
      distributeTime,
      applyTime: '',
      status: machine.status,
      statusChange,
      logo,
    })
    const what = result ? `${['', '质检', '维修'][logo]}结果为「${statusName(result)}」，` : ''
    noteOperation(call, machine, logo ? '移交' : '分货', [`${what}由${user.userName}交给${nameOf(call, to)}（${roleNames[role]}）`, remark].filter(Boolean).join('，'), amounts)
  })
}

/** As what somebody takes machines with this result, where a request doesn't say it. */
export const roleAfter = (call: Colleague, result: Id, to: Id): WorkRole =>
  sameId(result, TO_BE_REPAIR.code) && hasRole(call, to, 'repairer') ? 'repairer' : 'keeper'

/** The newest time that a machine was with somebody of this role, and what came of it. */
function workOf(handovers: HandoverRecord[], role: WorkRole) {
  const at = handovers.findLastIndex(handover => handover.role === role)
  const [work, next] = at < 0 ? [] : handovers.slice(at)
  return {
    first: handovers.find(handover => handover.role === role)?.applyBy ?? '',
    distributeBy: work?.distributeBy ?? '',
    distributeTime: work?.distributeTime ?? '',
    by: work && isReceived(work) ? work.applyBy : '',
    applyTime: work?.applyTime ?? '',
    status: next && !next.statusChange ? statusName(next.status) : '',
    next,
  }
}

/** Who inspected and repaired a machine. */
export function trailOf({ own }: Colleague, orderId: Id): InspectionTrail & RepairTrail {
  const handovers = own.handovers.filter({ orderId })
  const check = workOf(handovers, 'checker')
  const repair = workOf(handovers, 'repairer')
  return {
    firstCheck: check.first,
    checkDistributeBy: check.distributeBy,
    checkDistributeTime: check.distributeTime,
    checkBy: check.by,
    checkApplyTime: check.applyTime,
    checkStatus: check.status,
    firstRepair: repair.first,
    repairDistributeBy: repair.distributeBy,
    repairDistributeTime: repair.distributeTime,
    repairBy: repair.by,
    repairApplyTime: repair.applyTime,
    repairStatus: repair.status,
    fixFlag: repair.next ? String(Number([510, 530].includes(repair.next.status) && !repair.next.statusChange)) : '',
  }
}

/** The machines that wait for, are with or come from somebody of this role, until another takes up work on them. `work` brought them there. */
export function standingWith({ own }: Colleague, role: WorkRole) {
  return own.machines.filter(machine => isInStock(machine)).flatMap((machine) => {
    const handovers = own.handovers.filter({ orderId: machine.orderId })
    const at = handovers.findLastIndex(handover => handover.role === role)
    const [work, result, ...later] = at < 0 ? [] : handovers.slice(at)
    const isThere = !result || (!result.statusChange && result.status === machine.status && !later.some(handover => handover.role !== 'keeper' && isReceived(handover)))
    return work && isThere ? [{ machine, work }] : []
  })
}
