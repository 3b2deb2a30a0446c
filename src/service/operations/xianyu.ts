import type { RequestClient } from '../client'
import type { RegionNode } from '@/records/channels'
import type { Id } from '@/records/reply'
import type { XianyuGoods, XianyuGoodsQuery, XianyuGoodsRow, XianyuHeadCounts, XianyuListingRequest, XianyuOrder, XianyuOrderQuery, XianyuShopQuery, XianyuStateReply, XianyuStore } from '@/records/xianyu'
import { ReplyCode } from '@/records/reply'
import { path } from '../path'

export const xianyuOperations = (request: () => RequestClient) => {
  const goodsList = (address: string) => (query: XianyuGoodsQuery) =>
    request().page<XianyuGoodsRow>(address, { params: query })

  return {
    getStoreStatistics: () =>
      request().get<XianyuStateReply>('/erp/xy/store/getStoreStatistics'),
    /** With those that are still to be linked. */
    getStoreAllList: () =>
      request().list<XianyuStore>('/erp/xy/store/getStoreAllList'),
    getStoreList: () =>
      request().list<XianyuStore>('/erp/xy/store/getStoreList'),
    /** The regions that goods may be sent from. */
    getXyAddress: () =>
      request().list<RegionNode>('/erp/xy/getXyAddress'),
    /** Of all shops. */
    getAllHeadStatistics: () =>
      request().record<XianyuHeadCounts>('/erp/xy/product/getAllHeadStatistics'),

    getDraftBoxList: goodsList('/erp/xy/product/getDraftBoxList'),
    getForSaleList: goodsList('/erp/xy/product/getForSaleList'),
    getSoldList: goodsList('/erp/xy/product/getSoldList'),
    getOffShelfList: goodsList('/erp/xy/product/getOffShelfList'),
    getDeleteList: goodsList('/erp/xy/product/getDeleteList'),
    getAfterSalesList: goodsList('/erp/xy/product/getAfterSalesList'),

    /** By a machine's id: what its goods would be like. */
    getProductDetail: (query: { id: Id } | { machineId: Id }) =>
      request().record<XianyuGoodsRow>('/erp/xy/product/getProductDetail', { params: query }),
    createDraftBox: (goods: XianyuGoods) =>
      request().post('/erp/xy/product/createDraftBox', goods, { seenIn: '闲鱼-草稿箱', handles: [ReplyCode.shopAuthorisationExpired] }),
    productRelease: (goods: XianyuGoods | XianyuListingRequest) =>
      request().post('/erp/xy/product/productRelease', goods, { seenIn: '闲鱼-销售中', handles: [ReplyCode.shopAuthorisationExpired] }),
    productOff: (id: Id) =>
      request().put(path`/erp/xy/product/productOff/${id}`),
    deleteXyProduct: (id: Id) =>
      request().delete(path`/erp/xy/product/del/${id}`),

    getOrderHeadStatistics: (query: XianyuShopQuery) =>
      request().record<XianyuHeadCounts>('/erp/xy/order/getOrderHeadStatistics', { params: query }),
    selectXyOrderList: (query: XianyuOrderQuery) =>
      request().page<XianyuOrder>('/erp/xy/order/selectXyOrderList', { params: query }),
    getXyOrderDetail: (query: { orderId: Id }) =>
      request().record<XianyuOrder>('/erp/xy/order/getXyOrderDetail', { params: query }),
  }
}
