import type { MiniProgramCard } from '@/platform/wechat'
import { toast } from '@/framework'
import { shareMiniProgram } from '@/platform/wechat'
import { miniProgramId, webBaseUrl, wechatRegistration } from '@/service/settings'
import { toQueryString, toThumbnailUrl } from '@/utils/common/addresses'

const pictures = () => import('@/assets/share')

interface Card {
  title: string
  /** Of the mini-program's page. */
  path: string
  query: object
  /** The shop's or machine's own, sent small. Where it is missing or can't be sent, the default picture takes its place. */
  picture?: string | null
  /** One of the app's pictures instead. */
  fixed?: keyof Awaited<ReturnType<typeof pictures>>
}

let newest = 0

/** Milliseconds that WeChat may take to come up. Until then, whoever taps again means the same card. */
const comingUp = 2000
let last = { card: '', since: 0, sent: undefined as Promise<boolean> | undefined }

/** The mini-program that all cards open, and the way to send one. Screens call this while they are set up. */
export function useShare() {
  const miniProgramConfig: Omit<MiniProgramCard['miniProgram'], 'path'> = { id: miniProgramId, type: 0, webUrl: webBaseUrl }
  console.log('miniProgramConfig', miniProgramConfig)

  async function send({ title, path, query, picture, fixed }: Card): Promise<boolean> {
    const mine = ++newest
    const ours = await pictures()
    const attempts = fixed ? [ours[fixed]] : [toThumbnailUrl(picture) || ours.defaultPicture, ours.defaultPicture]
    for (const imageUrl of attempts) {
      try {
        await shareMiniProgram({ title, imageUrl, miniProgram: { ...miniProgramConfig, path: path + toQueryString(query) } }, wechatRegistration)
        console.log('Shared')
        return true
      }
      catch (error) {
        console.error('Not shared:', error)
        // Of a user who stayed in WeChat the phone hears only when the next card goes out.
        if (mine !== newest)
          return false
      }
    }
    toast('分享失败')
    return false
  }

  /** The user chooses the chat. Silent when the card was sent; whether it was is the result. */
  function sendCard(card: Card): Promise<boolean> {
    const text = JSON.stringify(card)
    if (last.sent && last.card === text && Date.now() - last.since < comingUp)
      return last.sent
    const sent = send(card).finally(() => {
      if (last.sent === sent)
        last.sent = undefined
    })
    last = { card: text, since: Date.now(), sent }
    return sent
  }

  return { miniProgramConfig, sendCard }
}
