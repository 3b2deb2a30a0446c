/*
 * Keeps a store's income and expense entries and reports them by month. Both reading routes go
 * through entriesOf, which checks the user's right and picks the month, and then through totals.
 * The detail route also groups the entries by day and turns each into a row with shown. Saving and
 * deleting work directly on own.bookkeeping, which the readings filter afresh on each call.
 */
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { BookkeepingEntry } from '@/records/billing'
import dayjs from 'dayjs'
import { now } from '@/utils/common/times'
import { sum } from '../amounts'
import { mayKnow } from '../machines'
import { groups, newestBy } from '../matching'
import { ok, refuse } from '../reply'

const typeNames = { 1: '销售', 2: '进货', 4: '其他成本' }
/**
 * Sunday comes first because dayjs().day() gives 0 for Sunday.
 */
const weekdays = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']

/** The newest first. */
function entriesOf({ own, user }: Clerk, month = dayjs().format('YYYY-MM')) {
  if (!mayKnow(user, 'accountDetail'))
    refuse('暂无权限')
  // createTime is text, so the month is its beginning: '2025-03-08 10:00' belongs to '2025-03'.
  return own.bookkeeping.filter(({ createTime }) => createTime.startsWith(month)).sort(newestBy('createTime'))
}

/**
 * Type 1 is income and whatever else is expense: entries of 100 (type 1), 30 (type 2) and 20 (type
 * 4) give 100 and 50.
 */
const totals = (entries: ReturnType<typeof entriesOf>) => ({
  incomeAmount: sum(entries.filter(({ reType }) => reType === 1).map(({ accountsAmount }) => accountsAmount)),
  expendAmount: sum(entries.filter(({ reType }) => reType !== 1).map(({ accountsAmount }) => accountsAmount)),
})

function shown({ own }: Clerk, { flowId, reType, accountsAmount, remark, machineId }: ReturnType<typeof entriesOf>[number]): BookkeepingEntry {
  // An entry saved by hand has an empty machineId; it skips the lookup and gets empty machine
  // names.
  const machine = machineId ? own.machines.find(machineId) : undefined
  return {
    flowId,
    reType,
    accountsTypeName: typeNames[reType],
    machineTypeName: machine ? { 1: '二手', 2: '新机' }[machine.machineType] ?? '' : '',
    productName: machine?.productName ?? '',
    remark,
    accountsAmount,
  }
}

export const store: Operations<'store'> = {
  'POST /erp/purchase/saveAccounts': ({ own, body: { reType, accountsAmount, remark } }) => {
    own.bookkeeping.insert({ reType, accountsAmount: Number(accountsAmount), remark, createTime: now(), machineId: '' })
    return ok()
  },
  'GET /erp/purchase/getThisMonthAccounts': call => ok({ ...totals(entriesOf(call, call.query.date)), varIdoCount: 0 }),
  'GET /erp/purchase/getMonthAccountsDetail': call => ok(groups(entriesOf(call, call.query.date), ({ createTime }) => createTime.slice(0, 10), (entries, date) => ({
    date,
    week: weekdays[dayjs(date).day()],
    ...totals(entries),
    machineDataList: entries.map(entry => shown(call, entry)),
  }))),
  'GET /erp/purchase/deleteAccounts': (call) => {
    const { flowId } = call.own.bookkeeping.get(call.query.flowId)
    call.own.bookkeeping.remove(flowId)
    return ok()
  },
}
