import type { Operations } from '../operation'
import { ok } from '../reply'

export const both: Operations = {
  'GET /system/announcement/getNotice': ({ all }) => ok(all.maintenance.rows[0] ?? null),
}

export const store: Operations<'store'> = {
  'POST /system/user/submitStore': ({ all, body }) => {
    all.feedback.insert(body)
    return ok()
  },
}

export const company: Operations<'company'> = {
  'GET /third/api/base/getVersionUpdate': () => ok({ isUpdate: false }),
}
