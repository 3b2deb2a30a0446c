import { modal } from '@/framework'

/** For whoever has come to a machine that isn't offered any more. */
export const tellGone = () => modal({ content: '来晚了，商品已下架\n看看别的商品吧~', confirmText: '我知道了', cancelText: '' })
