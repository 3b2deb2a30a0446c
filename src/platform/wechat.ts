import { isNative } from './device'
import { standIn } from './stand-in'

/** A page of a mini-program, as a chat shows it. */
export interface MiniProgramCard {
  title: string
  /** An http(s) or data address. */
  imageUrl: string
  miniProgram: {
    id: string
    /** 0: the released one. */
    type: 0
    /** Opened where the mini-program can't be. */
    webUrl: string
    path: string
  }
}

/** How WeChat knows the app. */
export interface WechatRegistration {
  appId: string
  universalLink: string
}

/** The user chooses the chat in WeChat. Rejects when the card isn't sent; never settles for a user who stays there. */
export async function shareMiniProgram({ title, imageUrl, miniProgram }: MiniProgramCard, registration: WechatRegistration): Promise<void> {
  if (!isNative) {
    if (!standIn.wechat)
      throw new Error('No WeChat')
    return standIn.wechat({ title, imageUrl, miniProgram })
  }
  const { CapacitorWechat } = await import('@capgo/capacitor-wechat')
  await CapacitorWechat.initialize(registration)
  await CapacitorWechat.share({
    // A chat, not the user's moments.
    scene: 0,
    type: 'miniprogram',
    title,
    imageUrl,
    miniProgramUsername: miniProgram.id,
    miniProgramPath: miniProgram.path,
    miniProgramType: miniProgram.type,
    miniProgramWebPageUrl: miniProgram.webUrl,
  })
}

/** Resolves with what the mini-program hands back. Never settles for a user who comes back by another way. */
export async function openMiniProgram({ id, type, path }: Omit<MiniProgramCard['miniProgram'], 'webUrl'>, registration: WechatRegistration): Promise<string | undefined> {
  if (!isNative) {
    if (!standIn.miniProgram)
      throw new Error('No WeChat')
    return standIn.miniProgram(path)
  }
  const { CapacitorWechat } = await import('@capgo/capacitor-wechat')
  await CapacitorWechat.initialize(registration)
  const { extMsg } = await CapacitorWechat.openMiniProgram({ username: id, path, type })
  return extMsg
}
