/*
 * Shows a store its invitation code, a QR code for registering with it, and the people invited and
 * commissions earned. Both lists come in pages, but `figures` always takes all rows; it counts 1
 * per invitation and the paid amount per commission.
 */
import type { Operations } from '../operation'
import type { Invitation, ReferralFigures } from '@/records/referral'
import dayjs from 'dayjs'
import { svgAddress } from '@/utils/common/addresses'
import { ok, paged } from '../reply'

/** What the rows of a day, of the month and of all time add up to. */
function figures<Row extends Invitation>(rows: Row[], worth: (row: Row) => number): ReferralFigures {
  // Without a unit every row counts. Units are calendar ones: on 1 March, yesterday's rows are
  // those of the last day of February, and they aren't part of the month's figure.
  const sum = (unit?: 'day' | 'month', day = dayjs()) =>
    rows.filter(({ createTime }) => !unit || day.isSame(createTime, unit)).reduce((total, row) => total + worth(row), 0)
  return { today: sum('day'), yesterday: sum('day', dayjs().subtract(1, 'day')), month: sum('month'), all: sum() }
}

export const store: Operations<'store'> = {
  'GET /system/dis/getDistributionCenter': ({ own }) => {
    const { invCode, inviterPhone } = own.tenants.rows[0]!
    return ok({ invCode, inviterPhone })
  },
  'GET /third/api/common/miniapp/getRegisterQrcode': async ({ query: { invCode } }) => {
    const { renderSVG } = await import('uqr')
    return ok(svgAddress(renderSVG(`https://www.zelvo.example/register?scene=${invCode}`)))
  },
  'GET /system/record/invite': ({ own, query }) =>
    ({ ...paged(own.invitations.rows, query), data: figures(own.invitations.rows, () => 1) }),
  'GET /system/record/commission': ({ own, query }) =>
    ({ ...paged(own.commissions.rows, query), data: figures(own.commissions.rows, ({ paymentAmount }) => paymentAmount) }),
}
