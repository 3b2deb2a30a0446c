import type { MediaEntry } from '@/records/media'
import type { ApiReply, ExportLinkReply, Id, PageQuery } from '@/records/reply'
import type { DeletedMachine, MachineSearchItem, ModelOptions, ModelTreeQuery, StockCategory, StockListQuery, StockModelName, StockRow, StockStatistics, StoreMachine } from '@/records/stock'
import { path } from '@/service/path'
import { storeRequest } from '@/service/store-request/client'

export const getStock = (query: StockListQuery) =>
  storeRequest.page<StockRow>('/erp/stock/selectMachineDetail', { body: query })

export const getStockStatistics = (query: StockListQuery) =>
  storeRequest.figures<StockStatistics>('/erp/stock/selectMachineDetailStatistics', { body: query })

/** Rejects while the store may not book machines in by hand. */
export const checkReceipt = () =>
  storeRequest.get('/erp/check/checkReceipt')

export const getStockModels = (query: ModelTreeQuery) =>
  storeRequest.list<StockCategory>('/erp/stock/getBandProductByParam', { params: { ...query, storeMallFlag: '1', productName: '' } })

export const findStockModels = (productName: string) =>
  storeRequest.list<StockModelName>('/erp/stock/getProductByParam', { params: { productName } })

/** The memory sizes and colours in which a model is in stock. */
export const getModelOptions = (productId: Id) =>
  storeRequest.get<ApiReply<ModelOptions | null>>('/erp/stock/getColorAndMemoryList', { params: { productId, storeMallFlag: '1' } })

export const getFinenessNames = () =>
  storeRequest.list<string>('/erp/common/product/getFinenessList')

/** The newest first; an empty `shopId` stands for all branches. */
export const getDeletedMachines = (query: { shopId: Id } & PageQuery) =>
  storeRequest.page<DeletedMachine>('/erp/machine/getMachineDelList', { params: query })

/** Puts every machine on the marketplace, after its answer. */
export const shareWholeStock = () =>
  storeRequest.saveByGet('/erp/zvt/batchSharing')

/** A table of the whole stock. */
export const getStockExport = () =>
  storeRequest.get<ExportLinkReply>('/erp/store/getExportStoreUrl')

interface FoundMachines {
  code: number
  /** The newest record of each IMEI. */
  current?: MachineSearchItem[] | null
  /** The earlier ones. */
  history?: MachineSearchItem[] | null
}

/** Machines in any state. */
export const findMachines = (imei: string) =>
  storeRequest.get<FoundMachines>('/erp/store/getMachineListByImei', { params: { imei } })

export const getDeletedMachine = (machineId: Id) =>
  storeRequest.record<StoreMachine>('/erp/machine/getMachineDelDetail', { params: { machineId } })

/** The first one becomes the main picture. */
export const updateMachineImages = (change: { machineId: Id, imageList: MediaEntry[] }) =>
  storeRequest.put('/erp/machine/updateImages', change)

/** Into the mini-shop. */
export const groundingMachine = (machineId: Id) =>
  storeRequest.put(path`/erp/machine/grounding/${machineId}`)
