/*
 * Counts the machines of a stocktaking batch by IMEI, by scan or by choice from a search. `found`
 * turns an IMEI into the batch's line and the machine behind it, `scanStatus` reduces both to one
 * number, and `scan` and the submit request act on that number. A line keeps the machine id it was
 * created with, so readers go through `machineOf` to reach the present record. A line starts at
 * '0' and becomes '1' when counted or '2' when marked as not in stock, together with the name of
 * whoever did it.
 */
import type { MachineRecord } from '../data/stock'
import type { MachineLine } from '../data/stocktaking'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { Id } from '@/records/reply'
import type { FoundMachineLine, MachineScanResult } from '@/records/stocktaking'
import { factsOf, reaches, rowOf } from '../machines'
import { newestBy } from '../matching'
import { ok, paged, refuse } from '../reply'
import { changeRemark, countsOf, runningBatch } from '../stocktaking'

const linesOf = ({ own }: Clerk, stocktakingId: Id) => own.stocktakingMachines.filter({ stocktakingId })

/** Who has sold a machine and taken it back has a new record of it. */
function machineOf(call: Clerk, machineId: Id | null | undefined): MachineRecord | undefined {
  // Lines marked for an IMEI that no record has carry no machine id.
  if (!machineId)
    return
  // Follows the returns to the last record: if 5 came back as 9 and 9 as 12, then 5 leads to 12.
  // The chain must not form a circle, or this would not end.
  const later = call.own.machines.find({ returnSourceMachineId: machineId })
  return later ? machineOf(call, later.machineId) : call.own.machines.find(machineId)
}

/**
 * The machine's present IMEI wins over the one stored on the line, which serves when there is no
 * machine or its IMEI is empty.
 */
const imeiOf = (call: Clerk, { machineId, imei }: MachineLine) => machineOf(call, machineId)?.imeiNoFirst || imei

/** Whoever counts sees all machines of the batch, but opens only those that their rights take in. */
export function machineLineOf(call: Clerk, line: MachineLine): FoundMachineLine {
  const machine = machineOf(call, line.machineId)
  // A machine deleted since the batch began can still be described, but gets no `machineId` below,
  // so it can't be opened.
  const known = machine ?? (line.machineId ? call.own.deletedMachines.find(line.machineId) : undefined)
  const { id, remark, stocktakingBy, detailStatus } = line
  // Counted and marked lines both become 3 here; only '0' stays apart.
  const base = { id, imei: imeiOf(call, line), remark, stocktakingBy, listMachineStatus: detailStatus === '0' ? 0 : 3 }
  // Without a record there is nothing but what the line itself holds.
  if (!known)
    return base
  const row = rowOf(call, known)
  const { systemVersion, totalCost, wholesaleAmount, retailAmount, machineStatus, betweentNum } = row
  return {
    ...base,
    machineId: machine && reaches(call.user, 'viewScope', machine) ? machine.machineId : undefined,
    ...factsOf(row),
    systemVersion,
    totalCost,
    wholesaleAmount,
    retailAmount,
    machineStatus,
    stockDays: betweentNum,
  }
}

/** What an IMEI stands for: the batch's own line before the stock, and that before the newest sale. */
function found(call: Clerk, stocktakingId: Id, imei: string) {
  const { own } = call
  const line = linesOf(call, stocktakingId).find(line => imeiOf(call, line) === imei)
  // Outside the batch, a machine in stock (2) goes before sold ones (3). The same IMEI may have
  // been sold several times, hence the sort by `createTime`.
  const machine = line
    ? machineOf(call, line.machineId)
    : own.machines.find({ machineStatus: 2, imeiNoFirst: imei }) ?? own.machines.filter({ machineStatus: 3, imeiNoFirst: imei }).toSorted(newestBy('createTime'))[0]
  return { line, machine }
}

type Found = ReturnType<typeof found>

function scanStatus({ line, machine }: Found) {
  // This has to come first: a machine that was counted and sold afterwards is reported as 3,
  // already dealt with, and not as 1, sold.
  if (line && line.detailStatus !== '0')
    return 3
  if (machine?.machineStatus === 3)
    return 1
  // 0 can be counted now, 4 is in stock but outside the batch, 2 has no machine. A line whose
  // machine was deleted also ends at 2.
  return machine ? line ? 0 : 4 : 2
}

/** Whoever has searched by the last digits marks with them, too. */
function completed(call: Clerk, stocktakingId: Id, digits: string) {
  const alike = linesOf(call, stocktakingId).map(line => imeiOf(call, line)).filter(imei => imei.endsWith(digits))
  // If exactly one line ends in '1234', its full IMEI is used. With none or several, the digits
  // stand as typed, since choosing one would be a guess.
  return alike.length === 1 ? alike[0] : digits
}

const counted = ({ user }: Clerk, detailStatus: '1' | '2') => ({ detailStatus, stocktakingBy: user.userName })

function scan(call: Clerk): MachineScanResult {
  const { stocktakingId, imeiNo } = call.query
  runningBatch(call, stocktakingId)
  const known = found(call, stocktakingId, imeiNo || refuse('请输入IMEI'))
  const { line, machine } = known
  // Built before the line is written, so a first scan returns `stocktakingBy` as it was before
  // this count.
  const result = { machineStatus: scanStatus(known), machineId: machine?.machineId, imeiNo, productName: machine?.productName, stocktakingBy: line?.stocktakingBy }
  // Status 0 is given only with a line, so `line!` holds. Though requested with GET, this scan
  // stores the count.
  if (result.machineStatus === 0)
    Object.assign(line!, counted(call, '1'))
  if (result.machineStatus !== 1)
    return result
  // Status 1 is given only with a machine, so `machine!` holds.
  const { createBy: sellName, sellAmount, sellChannelName, sellTime } = rowOf(call, machine!).sellVOList[0]
  return { ...result, sellName, sellAmount, sellChannelName, sellTime }
}

export const store: Operations<'store'> = {
  'GET /erp/erpStocktakingDetailMachine/selectStatusStatics': call =>
    ok(countsOf(call, call.query.stocktakingId, linesOf(call, call.query.stocktakingId))),
  'GET /erp/erpStocktakingDetailMachine/selectMachineDetailPageList': (call) => {
    const { stocktakingId, detailStatus } = call.query
    // The page is cut first, so that rows are built only for the lines that are shown.
    const reply = paged(linesOf(call, stocktakingId).filter(line => line.detailStatus === detailStatus), call.query)
    return { ...reply, rows: (reply.rows as MachineLine[]).map(line => machineLineOf(call, line)) }
  },
  'POST /erp/erpStocktakingDetailMachine/updateRemark': call => changeRemark(call, call.own.stocktakingMachines),

  'GET /erp/erpStocktakingDetailMachine/selectMachineByImei': (call) => {
    const { stocktakingId, imeiNo } = call.query
    // An empty IMEI would be included in every other one, so it finds nothing instead.
    return ok(linesOf(call, stocktakingId).filter(line => !!imeiNo && imeiOf(call, line).includes(imeiNo)).map(line => machineLineOf(call, line)))
  },
  'POST /erp/erpStocktakingDetailMachine/submitMachineBySelectImei': (call) => {
    const { stocktakingId, imeiNo } = call.body
    runningBatch(call, stocktakingId)
    const known = found(call, stocktakingId, imeiNo)
    const refusals: Record<number, string> = { 1: '该设备已销售，可标记为未在库', 2: '该设备未在系统库存中，可标记为未在库', 3: `设备已被${known.line?.stocktakingBy}盘点，请勿重复操作`, 4: `[${imeiNo}]不在本次盘点范围内` }
    // Status 0 has no entry, so there is no refusal. The exception below covers only a line that
    // the same user counted; one marked '2' is still refused.
    const refusal = refusals[scanStatus(known)]
    // Sent twice, it is counted once.
    if (refusal && !(known.line?.detailStatus === '1' && known.line.stocktakingBy === call.user.userName))
      refuse(refusal)
    // A line exists here: either the status was 0, or the exception above has just read it.
    Object.assign(known.line!, counted(call, '1'))
    return ok()
  },

  'GET /erp/erpStocktakingDetailMachine/submitMachineByScan': call => ok(scan(call)),
  'GET /erp/erpStocktakingDetailMachine/getScanCount': call =>
    ok(countsOf(call, call.query.stocktakingId, linesOf(call, call.query.stocktakingId))),
  /** What is in stock has to be counted, or is another branch's. */
  'POST /erp/erpStocktakingDetailMachine/markNotInStock': (call) => {
    const { stocktakingId } = call.body
    runningBatch(call, stocktakingId)
    const imei = completed(call, stocktakingId, call.body.imei || refuse('请输入IMEI'))
    const { line, machine } = found(call, stocktakingId, imei)
    // Sent twice, the mark is kept as it is, whoever set it.
    if (line?.detailStatus === '2')
      return ok()
    if (line?.detailStatus === '1')
      refuse(`设备已被${line.stocktakingBy}盘点，请勿重复操作`)
    if (machine?.machineStatus === 2)
      refuse('该设备在库存中，不能标记未在库')
    // What gets here is sold or unknown. A line of the batch changes its status; otherwise an
    // extra line is added, which keeps the IMEI because there may be no machine to read it from.
    if (line)
      Object.assign(line, counted(call, '2'))
    else
      call.own.stocktakingMachines.insert({ ...counted(call, '2'), stocktakingId, machineId: machine?.machineId, imei, remark: '', isExtra: true })
    return ok()
  },
}
