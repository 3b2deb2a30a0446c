import type { RequestClient } from '../client'
import type { ToldRegion } from '@/records/channels'
import type { ApiReply, Id } from '@/records/reply'
import type { LinkedXianyuStore, ToldXianyuStore, XianyuGoods, XianyuGoodsDetail, XianyuGoodsQuery, XianyuGoodsRow, XianyuHeadCounts, XianyuListingRequest, XianyuOrder, XianyuOrderQuery, XianyuShopQuery, XianyuStateReply, XianyuStore } from '@/records/xianyu'
import { ReplyCode } from '@/records/reply'
import { RequestFailure } from '../failure'
import { path } from '../path'

/** Both editions' shops with the id that the app knows them by. */
async function shopsOf(question: Promise<ApiReply<ToldXianyuStore[]>>): Promise<ApiReply<XianyuStore[]>> {
  const reply = await question
  return { ...reply, data: reply.data.map(({ xyStroreId, xyStoreId, ...shop }) => ({ ...shop, id: xyStroreId ?? xyStoreId ?? undefined })) }
}

/** When goods were refused because the authorisation of shops has ended: which ones, as the back office says it. */
export const expiredShops = (error: unknown) =>
  error instanceof RequestFailure && error.code === ReplyCode.shopAuthorisationExpired ? (error.reply?.msg ?? '').split(',').filter(Boolean) : undefined

export const xianyuOperations = (request: () => RequestClient) => {
  const goodsList = (address: string) => (query: XianyuGoodsQuery) =>
    request().page<XianyuGoodsRow>(address, { params: query })

  return {
    getStoreStatistics: () =>
      request().get<XianyuStateReply>('/erp/xy/store/getStoreStatistics'),
    /** With those that are still to be linked. */
    getStoreAllList: () =>
      shopsOf(request().list<ToldXianyuStore>('/erp/xy/store/getStoreAllList')),
    /** The first one is the usual one. */
    async getStoreList(): Promise<ApiReply<LinkedXianyuStore[]>> {
      const reply = await shopsOf(request().list<ToldXianyuStore>('/erp/xy/store/getStoreList'))
      return { ...reply, data: reply.data.filter((shop): shop is LinkedXianyuStore => shop.id !== undefined) }
    },
    /** The regions that goods may be sent from. */
    getXyAddress: () =>
      request().list<ToldRegion>('/erp/xy/getXyAddress'),
    /** Of all shops. */
    getAllHeadStatistics: () =>
      request().figures<XianyuHeadCounts>('/erp/xy/product/getAllHeadStatistics'),

    getDraftBoxList: goodsList('/erp/xy/product/getDraftBoxList'),
    getForSaleList: goodsList('/erp/xy/product/getForSaleList'),
    getSoldList: goodsList('/erp/xy/product/getSoldList'),
    getOffShelfList: goodsList('/erp/xy/product/getOffShelfList'),
    getDeleteList: goodsList('/erp/xy/product/getDeleteList'),
    getAfterSalesList: goodsList('/erp/xy/product/getAfterSalesList'),

    /** By a machine's id: what its goods would be like. */
    getProductDetail: (query: { id: Id } | { machineId: Id }) =>
      request().record<XianyuGoodsDetail>('/erp/xy/product/getProductDetail', { params: query }),
    createDraftBox: (goods: XianyuGoods) =>
      request().post('/erp/xy/product/createDraftBox', goods, { seenIn: '闲鱼-草稿箱', handles: [ReplyCode.shopAuthorisationExpired] }),
    productRelease: (goods: XianyuGoods | XianyuListingRequest) =>
      request().post('/erp/xy/product/productRelease', goods, { seenIn: '闲鱼-销售中', handles: [ReplyCode.shopAuthorisationExpired] }),
    productOff: (id: Id) =>
      request().put(path`/erp/xy/product/productOff/${id}`),
    deleteXyProduct: (id: Id) =>
      request().delete(path`/erp/xy/product/del/${id}`),

    getOrderHeadStatistics: (query: XianyuShopQuery) =>
      request().figures<XianyuHeadCounts>('/erp/xy/order/getOrderHeadStatistics', { params: query }),
    selectXyOrderList: (query: XianyuOrderQuery) =>
      request().page<XianyuOrder>('/erp/xy/order/selectXyOrderList', { params: query }),
    getXyOrderDetail: (query: { orderId: Id }) =>
      request().record<XianyuOrder>('/erp/xy/order/getXyOrderDetail', { params: query }),
  }
}
