import type { EleGoodsStatus } from '@/records/ele'
import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/tongshou/elm-goods-list/index': { tabsIndex: EleGoodsStatus, shopId: Id }
  }
}
