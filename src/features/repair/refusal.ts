import { modal } from '@/framework'
import { RequestFailure } from '@/service/failure'

/** A refused order can have several reasons, and a toast is gone before they are read: they stay until they are. */
export async function withReasons<Result>(save: () => Promise<Result>): Promise<Result> {
  try {
    return await save()
  }
  catch (error) {
    const reasons = error instanceof RequestFailure && error.refused && error.reply!.msg
    if (reasons)
      modal({ content: reasons.split(',').map((reason, at) => `${at + 1}、“${reason}”`).join('\n'), confirmText: '确认', cancelText: '' })
    throw error
  }
}
