/*
 * Reckons what a sale on Paipai brings, keeps the log of a listing and builds its quality report.
 * `leavePaipai` takes a listing down and writes the reason through `note`. `reportOf` lays the
 * stored answers over the fixed questions of `checkGroups`, and takes brand and IMEI from the
 * machine.
 */
import type { Colleague } from './company-stock'
import type { PaipaiListingRecord } from './data/paipai'
import type { Amount } from '@/records/money'
import type { PaipaiCheckValue, PaipaiEstimate, PaipaiQualityReport } from '@/records/paipai'
import type { Id } from '@/records/reply'
import { sameId } from '@/utils/common/ids'
import { now } from '@/utils/common/times'
import { sum } from './amounts'
import { checkGroups } from './data/paipai'
import { paipaiFee } from './data/sold-samples'

/**
 * `costPrice` is what the fee leaves of the price. With a price of 1000, a fee of 50 and a total
 * cost of 800 it is 950, and the gross profit 150.
 */
export function estimateOf(price: Amount, totalCost: Amount, brandName: string): PaipaiEstimate {
  const costPrice = sum([price, -paipaiFee(price, brandName)])
  return { costPrice, grossProfit: sum([costPrice, -Number(totalCost)]) }
}

/** Every step stands in the listing's log; buyers have no name there. */
export function note({ log }: PaipaiListingRecord, operateContent: string, operateBy: string | null = null) {
  log.push({ operateTime: now(), operateBy, operateContent })
}

/** A machine that has gone elsewhere can't be sold here. One that is ordered waits for the PC, which finds it missing. */
export function leavePaipai({ own, user }: Colleague, orderId: Id, reason = '机器已出库') {
  // Without a listing at status 1 nothing changes and nothing is logged, so callers needn't ask
  // first. The row is changed in place, which relies on `find` handing out the stored record.
  const listing = own.paipaiListings.find({ orderId, status: 1 })
  if (listing) {
    listing.status = 3
    note(listing, `下架：${reason}`, user.userName)
  }
}

/**
 * Levels up to 2 are fine, 3 and above are defects. A missing level becomes NaN and so counts as
 * fine.
 */
const isDefect = ({ attrValueLevel }: PaipaiCheckValue) => Number(attrValueLevel) > 2

/** Paipai's report, of the answers with which the machine was listed. */
export function reportOf({ own }: Colleague, listing: PaipaiListingRecord): PaipaiQualityReport {
  const machine = own.machines.get(listing.orderId)
  // The questions lead, not the answers: an unanswered one still appears, with an empty `subList`,
  // and counts as a success.
  const groups = checkGroups.map(({ groupId, groupName, inspectAttrList }) => {
    const answers = listing.childrenGroupList.find(answer => sameId(answer.groupId, groupId))?.inspectAttrList ?? []
    const subList = inspectAttrList.map(({ attrId, attrName }) => {
      const chosen = answers.find(answer => sameId(answer.attrId, attrId))?.attrValueList ?? []
      return { name: attrName, parentStatus: Number(chosen.some(isDefect)), subList: chosen.map(value => ({ name: value.attrValueName, status: Number(isDefect(value)) })) }
    })
    // Counts questions, not values: of five questions, one with two defects gives 1 error and 4
    // successes.
    const errorCount = subList.filter(({ parentStatus }) => parentStatus).length
    return { name: groupName, isOpen: false, subList, errorCount, successCount: subList.length - errorCount }
  })
  const items = groups.flatMap(({ subList }) => subList)
  // Splits off a closing 新: "95新" becomes "95" and "新", while "99" keeps an empty suffix. The
  // grade needs at least one character, since without a match there is nothing to destructure.
  const [, prefix, suffix] = /^(\d+|.+?)(新?)$/.exec(listing.platFineness)!
  return {
    platBrandName: machine.brandName ?? '',
    productName: listing.productName,
    pjtMemory: listing.pjtMemory,
    platColor: listing.pjtColor,
    platBuyChannel: listing.platBuyChannel,
    platNetWork: listing.platNetWork,
    imei: machine.imeiNoFirst,
    price: listing.price,
    prefix,
    suffix,
    reportImg: listing.reportImg.map(({ imageUrl }) => imageUrl),
    appearanceImg: listing.appearanceImg.map(({ imageUrl }) => imageUrl),
    reportNum: items.length,
    reportContentList: groups,
    errorList: items.filter(({ parentStatus }) => parentStatus),
  }
}
