import type { ApiReply } from '@/records/reply'
import { Reported } from '@/framework'

/** The user has been told; `code` tells refusals apart, and is absent when there was no answer. */
export class RequestFailure extends Reported {
  override name = 'RequestFailure'

  constructor(readonly reply?: ApiReply, options?: ErrorOptions) {
    super(reply?.msg || 'No answer', options)
  }

  get code() {
    return this.reply?.code
  }
}
