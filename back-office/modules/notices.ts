/*
 * Serves the first maintenance notice, or null when there is none, and stores feedback from both
 * editions through one handler under two paths.
 */
import type { Call, Operations } from '../operation'
import { ok } from '../reply'

export const both: Operations = {
  'GET /system/announcement/getNotice': ({ all }) => ok(all.maintenance.rows[0] ?? null),
}

function keepFeedback({ all, body }: Call) {
  all.feedback.insert(body)
  return ok()
}

export const store: Operations<'store'> = {
  'POST /system/user/submitStore': keepFeedback,
}

export const company: Operations<'company'> = {
  'GET /third/api/base/getVersionUpdate': () => ok({ isUpdate: false }),
  'POST /system/sysDemandFeedback/submit': keepFeedback,
}
