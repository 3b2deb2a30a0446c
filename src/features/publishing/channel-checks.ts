/*
 * Decides whether a store may offer machines on a selling channel. The returned function picks the
 * check by channel, and the check reads the store's state from the service. Dialogs that offer to
 * open a channel aren't awaited, so the answer arrives before the user has chosen.
 */
import type { ModalOptions } from '@/framework/feedback'
import { registrable } from '@/features/co-selling/platforms'
import { modal, toast, useScreen } from '@/framework'
import { StoreApi } from '@/service/store-request'
import { sameId } from '@/utils/common/ids'

/** Where a store offers its machines. */
export type SellingChannel = 'miniShop' | 'marketplace' | 'xianyu' | 'coSelling'

/**
 * Answers whether the store may offer machines on a channel. If not, the user has been told why,
 * or been shown the way to where the channel is opened.
 */
export function useChannelCheck() {
  const { open } = useScreen()

  // `question` is spread last, so its own `confirmText` wins over the default.
  async function offerToOpen(question: ModalOptions, tabIndex?: number) {
    if (await modal({ confirmText: '去开通', ...question }))
      open('/pages-store/tongshou/index/index', { tabIndex })
  }

  const checks: Record<SellingChannel, (asksShop?: boolean) => Promise<boolean>> = {
    async miniShop(asks) {
      // The reply isn't read: a rejection goes to the caller, and anything else counts as yes.
      // Without `asks` there is no request.
      if (asks)
        await StoreApi.checkGrounding()
      return true
    },

    async marketplace() {
      const { data } = await StoreApi.getShopAuth()
      if (sameId(data, 2))
        toast('只有管理员才能设置Zelvo塘店铺')
      else if (sameId(data, 1))
        offerToOpen({ content: '暂未开通“Zelvo塘”店铺' }, 1)
      // Only 1 and 2 refuse.
      return !sameId(data, 1) && !sameId(data, 2)
    },

    async xianyu() {
      const { authStatus, isAdmin } = await StoreApi.getStoreStatistics()
      // The order matters: status 1 is told to administrators too, and status 4 offers the link
      // only to them.
      if (sameId(authStatus, 1))
        toast('账号暂无闲鱼权限，请联系管理员给予权限')
      else if (!sameId(authStatus, 0) && !isAdmin)
        toast('请联系管理员订购闲鱼')
      else if (sameId(authStatus, 4))
        offerToOpen({ title: '温馨提示', content: '您暂未关联闲鱼店铺，请关联后继续！', confirmText: '去关联' }, 0)
      return sameId(authStatus, 0)
    },

    async coSelling() {
      const { data } = await StoreApi.getSyncSellStatus()
      if (!data?.isOpen) {
        const platforms = registrable.filter(({ later }) => !later).map(({ name }) => name)
        offerToOpen({ content: `暂未开通Zelvo同售\n（${platforms.join('、')}）` })
      }
      return !!data?.isOpen
    },
  }

  return (channel: SellingChannel, asksShop?: boolean) => checks[channel](asksShop)
}
