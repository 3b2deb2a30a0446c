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
    case ReplyCode.noPermission:
    case ReplyCode.shopAuthorisationExpired:
    case ReplyCode.noPublishingPermission:
      return reply.msg || '没有权限'
    default:
      return reply?.msg || '系统错误，请稍后再试'
  }
}

/** The user may not do or see this. */
export const forbidden = [ReplyCode.noPermission, ReplyCode.shopAuthorisationExpired, ReplyCode.noPublishingPermission]
/** These speak of the session, the phone or the back office itself, not of what was asked. */
const general = [ReplyCode.success, ReplyCode.unauthorized, ReplyCode.sessionEnded, ReplyCode.addressBlocked, ReplyCode.upgrading]

/** The user has been told, unless a question is forbidden: it is `untold` then. */
export class RequestFailure extends Reported {
  override name = 'RequestFailure'

  constructor(readonly reply?: ApiReply, options?: ErrorOptions) {
    super(complaintOf(reply), options)
  }

  get code() {
    return this.reply?.code
  }

  /** There was an answer that could be read. Without one, what was to be saved may be saved. */
  get answered() {
    return this.reply !== undefined
  }

  /** The sign-in screen is on its way. */
  get endsSession() {
    return this.code === ReplyCode.unauthorized || this.code === ReplyCode.sessionEnded
  }

  /** The back office has said no to this very request, and why. */
  get refused() {
    return this.answered && !general.includes(this.code!)
  }

  /** Refused, because this user may not do or see it. */
  get forbidden() {
    return forbidden.includes(this.code!)
  }

  /** There is no such record. */
  get empty() {
    return this.code === ReplyCode.success
  }
}

/** What is asked for only to keep a colleague's changes. Who may not ask goes on with what is `known`; any other failure stops what follows. */
export async function renewed<Now, Known>(question: Promise<ApiReply<Now>>, known: Known): Promise<Now | Known> {
  try {
    return (await question).data
  }
  catch (error) {
    // One that was refused to the last user isn't `untold`: nothing goes on in the name of the next.
    if (error instanceof RequestFailure && error.untold)
      return known
    throw error
  }
}
