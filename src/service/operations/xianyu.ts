import type { RequestClient } from '../client'
import type { Id, PagedReply } from '@/records/reply'
import type { XianyuGoods, XianyuGoodsQuery, XianyuOrderQuery, XianyuShopQuery, XianyuStateReply } from '@/records/xianyu'
import { path } from '../path'

export const xianyuOperations = (request: () => RequestClient) => {
  const goodsList = (address: string) => (query: XianyuGoodsQuery) =>
    request().get<PagedReply<unknown>>(address, { params: query })

  return {
    getStoreStatistics: () =>
      request().get<XianyuStateReply>('/erp/xy/store/getStoreStatistics'),
    /** The regions that goods may be sent from. */
    getXyAddress: () =>
      request().get('/erp/xy/getXyAddress'),

    getDraftBoxList: goodsList('/erp/xy/product/getDraftBoxList'),
    getForSaleList: goodsList('/erp/xy/product/getForSaleList'),
    getSoldList: goodsList('/erp/xy/product/getSoldList'),
    getOffShelfList: goodsList('/erp/xy/product/getOffShelfList'),
    getDeleteList: goodsList('/erp/xy/product/getDeleteList'),
    getAfterSalesList: goodsList('/erp/xy/product/getAfterSalesList'),

    getProductDetail: (query: { id: Id } | { machineId: Id }) =>
      request().get('/erp/xy/product/getProductDetail', { params: query }),
    createDraftBox: (goods: XianyuGoods) =>
      request().post('/erp/xy/product/createDraftBox', goods, { seenIn: '闲鱼-草稿箱' }),
    productRelease: (goods: XianyuGoods) =>
      request().post('/erp/xy/product/productRelease', goods, { seenIn: '闲鱼-在售' }),
    productOff: (id: Id) =>
      request().put(path`/erp/xy/product/productOff/${id}`),
    deleteXyProduct: (id: Id) =>
      request().delete(path`/erp/xy/product/del/${id}`),

    getOrderHeadStatistics: (query: XianyuShopQuery) =>
      request().get('/erp/xy/order/getOrderHeadStatistics', { params: query }),
    selectXyOrderList: (query: XianyuOrderQuery) =>
      request().get<PagedReply<unknown>>('/erp/xy/order/selectXyOrderList', { params: query }),
    getXyOrderDetail: (query: { orderId: Id }) =>
      request().get('/erp/xy/order/getXyOrderDetail', { params: query }),
  }
}
