import type { ApiReply } from '@/records/reply'
import { Reported } from '@/framework'
import { ReplyCode } from '@/records/reply'

/** What a user reads of a reply that doesn't hold what was asked for. */
function complaintOf(reply?: ApiReply): string {
  switch (reply?.code) {
    case ReplyCode.success:
      return '加载失败，请稍后再试'
    case ReplyCode.addressBlocked:
      return reply.msg || 'IP封禁，请稍候再试'
    case ReplyCode.upgrading:
      return '系统升级中，请稍后再试'
    default:
      return reply?.msg || '系统错误，请稍后再试'
  }
}

/** The user has been told; `code` tells refusals apart, and is absent when there was no answer. */
export class RequestFailure extends Reported {
  override name = 'RequestFailure'

  constructor(readonly reply?: ApiReply, options?: ErrorOptions) {
    super(complaintOf(reply), options)
  }

  get code() {
    return this.reply?.code
  }
}
