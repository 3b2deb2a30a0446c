import type { EleGoods, EleGoodsCounts, EleGoodsQuery, EleModelQuery, EleShop } from '@/records/ele'
import type { Id } from '@/records/reply'
import type { StockCategory, StockModelName } from '@/records/stock'
import { storeRequest } from '@/service/store-request/client'

export const getEleShopList = () =>
  storeRequest.list<EleShop>('/erp/ele/shop/getShopList', { body: {} })

export const getEleProductCount = (shop: { id: Id }) =>
  storeRequest.figures<EleGoodsCounts>('/erp/ele/product/getProductCount', { params: shop })

export const getEleProductList = (query: EleGoodsQuery) =>
  storeRequest.page<EleGoods>('/erp/ele/product/getProductList', { params: query })

export const getEleModelList = (query: EleModelQuery) =>
  storeRequest.list<StockCategory>('/erp/ele/product/getModelList', { params: query })

export const getEleModelListByProductName = (query: EleModelQuery & { productName: string }) =>
  storeRequest.list<StockModelName>('/erp/ele/product/getModelListByProductName', { params: query })

export const updateEleProductPrice = (goods: { price: string, machineId: Id }) =>
  storeRequest.post('/erp/ele/product/updatePrice', goods)

export const listEleProduct = (goods: { price: string, machineId: Id }) =>
  storeRequest.saveByGet('/erp/ele/product/listing', goods)

export const delistEleProduct = (goods: { machineId: Id }) =>
  storeRequest.saveByGet('/erp/ele/product/delisting', goods)
