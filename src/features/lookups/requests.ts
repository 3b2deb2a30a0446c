import type { EditionBase } from '../edition-base'
import type { LookupLogEntry, LookupRequest, LookupResult, PointsOrder, RechargeLogEntry, RechargePackage } from '@/records/lookups'
import type { ApiReply, Id, PagedReply, PageQuery } from '@/records/reply'
import { storeRequest } from '@/service/store-request/client'
import { sameId } from '@/utils/common/ids'
import { formatTime } from '@/utils/common/times'

/** What was looked up earlier, and when. */
export interface LoggedLookup extends LookupResult {
  id: Id
  consumeTime: string
}

/** What was asked for, by a result's `apiType`. */
export const lookupName = (apiType: Id | null | undefined) => sameId(apiType, 3) ? '保修' : '型号'

const paths = {
  store: { warranty: '/erp/ldx/imei/guarantee', log: '/erp/ldx/listQueryLog' },
  company: { warranty: '/erp/lumidex/app/imei/guarantee', log: '/erp/score/appGetScoreConsume' },
}

/** One result for each code, paid in points. */
export const lookUpWarranty = ({ name, request }: EditionBase, lookup: LookupRequest) =>
  request.post<ApiReply<LookupResult[] | null>>(paths[name].warranty, lookup, { seenIn: '查询记录', entry: lookup.imeiList.join() })

/** Those of the last month, the newest first. `imei` is a part of the code. */
export async function getLookupLog({ name, request }: EditionBase, query: { imei: string } & PageQuery): Promise<PagedReply<LoggedLookup>> {
  const reply = await request.page<LookupLogEntry>(paths[name].log, { params: query })
  const rows = reply.rows.map(({ imei, parameter, consumeTime, consumeScore, returnMsg, ...entry }) => {
    const code = imei ?? parameter
    // A store's times come as texts to be read.
    const time = name === 'store' ? consumeTime : formatTime(consumeTime)
    return { ...entry, queryParam: code, imeiNoFirst: code, guarantee: returnMsg, expendScore: consumeScore, consumeTime: time }
  })
  return { ...reply, rows }
}

export const getRechargePackages = () =>
  storeRequest.list<RechargePackage>('/erp/ldx/rechargeConfig')

/** An order that nobody pays comes to nothing, so that it may be made again. */
export const createPointsOrder = ({ amount, totalScore }: RechargePackage) =>
  storeRequest.record<PointsOrder>('/erp/ldx/scoreCreateOrder', { body: { amount, score: totalScore } })

/** All at once. */
export const getRechargeLog = () =>
  storeRequest.list<RechargeLogEntry>('/erp/ldx/listRechargeLog')
