import type { AdjustableMachine, CostAdjustment, SaleableMachine, SaleNumber, SaleOutboundRequest, ShelfSaleRequest } from '@/records/company-sales'
import type { ApiReply, ExportLinkReply, Id, PageQuery } from '@/records/reply'
import type { AccessorySaleQuery, AccessorySaleRecord, AccessorySaleUpdate, OutboundMachineQuery, OutboundMachineRecord, OutboundRequest, OutboundTotals, SaleSummary, SaleUpdate, SoldGoodsQuery, SoldGoodsRow, SoldGoodsSummary } from '@/records/sales'
import type { ModelOptions, StockModelName } from '@/records/stock'
import { companyRequest } from '@/service/company-request/client'
import { encodeQueryParams } from '@/service/query'
import { storeRequest } from '@/service/store-request/client'

export const getSaleSummary = (sellParentNo: Id) =>
  storeRequest.record<SaleSummary>('/erp/sell/getAllSellDetailByParentNo', { params: { sellParentNo } })

/** `data` is the number of the sale. */
export const outboundMachine = (sale: Omit<OutboundRequest, 'machineIds'> & { machineId: Id }) =>
  storeRequest.post<ApiReply<string | null>>('/erp/sell/outboundMachine', sale, { seenIn: '出库明细' })

const soldQuery = ({ imei, days: [beginTime, endTime], sellChannelId, ...rest }: SoldGoodsQuery & PageQuery) =>
  ({ ...rest, status: 620, marketingChannel: sellChannelId, imeiNo: imei, params: { beginTime, endTime } })

export const listSoldGoods = (query: SoldGoodsQuery & PageQuery) =>
  companyRequest.page<SoldGoodsRow>('/erp/sell/getSoldList', { params: soldQuery(query) })

export const getSoldGoodsSummary = (query: SoldGoodsQuery & PageQuery) =>
  companyRequest.figures<SoldGoodsSummary>('/erp/data/sell/toBeSellData', { params: soldQuery(query) })

const simpleQuery = ({ imei, days: [sellBeginTime, sellEndTime], channelId, sellChannelId, sellBy }: SoldGoodsQuery) =>
  ({ statusList: [615, 620, 660], channelId, sellChannelId, sellBy, imeiNoFirst: imei, sellBeginTime, sellEndTime })

export const listSimpleSoldGoods = ({ pageNum, pageSize, ...query }: SoldGoodsQuery & PageQuery) =>
  companyRequest.page<SoldGoodsRow>(`/erp/purchase/simpleStoreOutedList${encodeQueryParams({ pageNum, pageSize })}`, { body: simpleQuery(query) })

export const getSimpleSoldGoodsSummary = (query: SoldGoodsQuery) =>
  companyRequest.figures<SoldGoodsSummary>('/erp/data/simple/sell/toBeSellData', { body: simpleQuery(query) })

export const updateAccessorySellDetail = (sale: AccessorySaleUpdate) =>
  storeRequest.post('/erp/accessory/updateAccessorySellDetail', sale)

/** By machines that were sold. */
export const getSellCategoryAll = () =>
  storeRequest.list<{ categoryId: Id, categoryName: string }>('/erp/sell/getCategoryAll')

export const getSellBrandAll = (categoryId: Id) =>
  storeRequest.list<{ brandId: Id, brandName: string }>('/erp/sell/getBrandAll', { params: { categoryId } })

export const getSellProductAll = (params: { brandId: Id, productName: string }) =>
  storeRequest.list<StockModelName>('/erp/sell/getProductAll', { params })

export const getSellColorAndMemoryList = (productId: Id) =>
  storeRequest.get<ApiReply<ModelOptions | null>>('/erp/sell/getColorAndMemoryList', { params: { productId } })

export const getOutboundMachineDetail = (params: OutboundMachineQuery) =>
  storeRequest.page<OutboundMachineRecord>('/erp/statistics/getOutboundMachineDetail', { params })

export const getOutboundAmountDetail = (params: OutboundMachineQuery) =>
  storeRequest.figures<OutboundTotals>('/erp/statistics/getOutboundAmountDetail', { params })

export const getAccessorySellList = (query: AccessorySaleQuery) =>
  storeRequest.page<AccessorySaleRecord, { total: number } & { data?: { statisticsData?: OutboundTotals | null } | null }>('/erp/accessory/getAccessorySellList', { body: query })

export const outBoundExportUrl = (days: { sellStartTime: string, sellEndTime: string }) =>
  storeRequest.ask<ExportLinkReply>('/erp/sell/outBoundExportUrl', days)

export const updateOutbound = (sale: SaleUpdate) =>
  storeRequest.put('/erp/sell/updateOutbound', sale)

export const searchSaleMachines = (number: SaleNumber) =>
  companyRequest.list<SaleableMachine>('/erp/sell/searchSaleMachines', { params: number })

/** Whether a customer has ordered one of them on co-selling. */
export const checkSaleObligation = (orderIdList: Id[]) =>
  companyRequest.ask<ApiReply<boolean | null>>('/erp/sell/checkSaleObligation', { orderIdList })

export const saleOutbound = (sale: SaleOutboundRequest) =>
  companyRequest.post('/erp/sell/saleOutbound', sale, { seenIn: '已销售物品' })

export const simpleGroundOn = (sale: ShelfSaleRequest) =>
  companyRequest.post('/erp/sell/simpleGroundOn', sale)

/** The machines with the amount that the reason is about. */
export const selectMachineList = (query: { inStoreFlag: 0, adjustReason: string, imeiNoFirst: string, machineNo: string, purchaseMachineNo: string }) =>
  companyRequest.list<AdjustableMachine>('/erp/erpCostAdjustDetail/selectMachineList', { params: query })

export const insertErpCostAdjust = (adjustment: CostAdjustment) =>
  companyRequest.post('/erp/erpCostAdjust/insertErpCostAdjust', adjustment, { seenIn: '调整记录' })
