import type { SaveOptions } from './client'
import type { ApiReply } from '@/records/reply'
import { emit, holdBack, modal, Reported, toast } from '@/framework'
import { feedback } from '@/framework/feedback'
import { hasNetwork } from '@/platform/network'
import { RequestFailure } from './failure'

declare module '@/framework/events' {
  interface AppEvents {
    /** Something may have been saved: what is in sight asks anew. */
    answerLost: []
  }
}

interface Save extends SaveOptions {
  operation: string
  body?: object
}

/** Before something goes out again that was sent and never answered, the user is asked. */
export async function confirmRepeat() {
  if (!await modal({ content: '上次提交没有收到回复，可能已经保存成功。\n请确认这次不是重复提交。', confirmText: '继续提交' }))
    throw new Reported('Not sent again')
}

interface Memory {
  note: () => Promise<unknown>
  takeBack: () => unknown
}

/** Sends what a basket holds. It outlives its screen, and so must the memory of what went out and was never answered: it is noted first, for the app may be closed meanwhile. */
export async function sendNoted<Reply>({ note, takeBack }: Memory, send: () => Promise<Reply>): Promise<Reply> {
  // Without a network nothing goes out. Who has no room on the phone goes on all the same.
  if (await hasNetwork())
    await note().catch(() => {})
  try {
    return await send()
  }
  catch (error) {
    // A refusal says nothing of what went out before.
    if (error instanceof RequestFailure && error.answered)
      takeBack()
    throw error
  }
}

/** What was sent from a screen and never answered. */
const unanswered = new WeakMap<object, Map<string, string>>()
const onAnyScreen = {}
const noAnswer = '没有收到回复，请查看结果后再试'

/**
 * Sends what saves something. Without an answer it may have been saved all the same: the user is told where to look,
 * and asked before the same form goes out again. Until the answer comes the form stays, for it may be refused.
 */
export function sendSave({ operation, body, entry, remembered, seenIn, ifLost = seenIn && `可能已经保存成功，请先到“${seenIn}”查看，以免重复。` }: Save, send: () => Promise<ApiReply | undefined>): Promise<ApiReply> {
  return holdBack(async (screen) => {
    if (!await hasNetwork()) {
      toast('请检查网络连接')
      throw new RequestFailure()
    }

    const sent = entry ?? JSON.stringify(body ?? null)
    const place = entry ? onAnyScreen : screen
    const earlier = unanswered.get(place) ?? new Map<string, string>()
    // A form goes with its screen. On a tab, which stays, other content is another entry.
    if (!remembered && earlier.has(operation) && ((!entry && screen.record.tab === undefined) || earlier.get(operation) === sent))
      await confirmRepeat()
    earlier.delete(operation)
    // It would lie over what the next try leads to.
    if (feedback.toast?.message === noAnswer)
      feedback.toast = undefined

    let cause: unknown
    const reply = await send().catch((error) => {
      // Somebody else is signed in by now.
      if (error instanceof Reported)
        throw error
      cause = error
    })
    if (reply)
      return reply
    if (ifLost) {
      unanswered.set(place, earlier.set(operation, sent))
      modal({ title: '没有收到回复', content: ifLost, confirmText: '知道了', cancelText: '' })
        .then(() => emit('answerLost'))
    }
    else if (!screen.gone) {
      toast(noAnswer)
      emit('answerLost')
    }
    throw new RequestFailure(undefined, { cause })
  })
}
