import type { Text } from '@/components/machine/texts'
import type { ShopBrand, ShopCategory, ShopMachineItem, ShopWindowMachine } from '@/records/mini-shop-machines'
import type { Amount } from '@/records/money'
import type { ApiReply, Id, PagedReply, PageQuery } from '@/records/reply'
import type { UserSetting } from '@/records/settings'
import type { RequestClient } from '@/service/client'
import { gradeTag, propertyTexts } from '@/components/machine/texts'
import { companyRequest } from '@/service/company-request/client'
import { path } from '@/service/path'
import { storeRequest } from '@/service/store-request/client'

/** A machine as its card shows it, whichever edition it is of. */
export interface Displayed {
  id: Id
  name: string
  picture?: string | null
  tag: Text
  properties: Text[]
  wholesaleAmount?: Amount | null
  retailAmount?: Amount | null
}

/** What isn't chosen is empty. */
export interface WindowFilter {
  categoryId: Id
  /** Or "all". */
  brandId: Id
  /** The place of the brand whose models were last looked at. */
  brandIndex: number
  productName: string
}

type WindowQuery = WindowFilter & { imei: string } & PageQuery

/** Where a shop window has its machines from. */
export interface WindowSource {
  categories: () => Promise<ApiReply<ShopCategory[]>>
  brands: (categoryId: Id) => Promise<ApiReply<ShopBrand[]>>
  models: (categoryId: Id, brandId: Id, productName: string) => Promise<ApiReply<{ productName: string }[]>>
  machines: (query: WindowQuery) => Promise<PagedReply<Displayed>>
  /** Machines may be of no category. */
  uncategorised: boolean
}

interface Origin<Row> {
  request: RequestClient
  /** Of the requests for categories, brands and models. */
  folder: string
  /** Of the request for machines, if it is another. */
  machines?: string
  /** Whose shop it is; by default the user's own. */
  tenantId?: Id
  display: (row: Row) => Displayed
}

function windowOf<Row>({ request, folder, machines = folder, tenantId, display }: Origin<Row>): WindowSource {
  const listed = { storeMallFlag: '2', tenantId }
  return {
    categories: () => request.list(`${folder}/getCategoryAll`, { params: listed }),
    brands: categoryId => request.list(`${folder}/getBrandAll`, { params: { ...listed, categoryId } }),
    models: (categoryId, brandId, productName) => request.list(`${folder}/getProductAll`, { params: { ...listed, categoryId, brandId, productName } }),
    async machines({ categoryId, brandId, brandIndex, productName, imei, ...page }) {
      const { rows, ...reply } = await request.page<Row>(`${machines}/getShopMachineList`, {
        params: {
          categoryId,
          brandId: brandId === 'all' ? '' : brandId,
          brandIndex,
          productName,
          productNames: productName ? [productName] : '',
          tenantId,
          imei,
          ...page,
        },
      })
      return { ...reply, rows: rows.map(display) }
    },
    uncategorised: true,
  }
}

const displayStore = (machine: ShopWindowMachine): Displayed => ({
  id: machine.machineId,
  name: machine.productName,
  picture: machine.homeImageUrl,
  tag: gradeTag(machine),
  properties: propertyTexts(machine),
  wholesaleAmount: machine.wholesaleAmount,
  retailAmount: machine.retailAmount,
})

export const storeSource: WindowSource = {
  ...windowOf({ request: storeRequest, folder: '/erp/stock', machines: '/erp/store', display: displayStore }),
  uncategorised: false,
}

/** A store's shop as it was shared. */
export const sharedSource = (tenantId: Id) => windowOf({
  request: storeRequest,
  folder: '/erp/api/store',
  tenantId,
  display: (machine: ShopWindowMachine) => displayStore({ ...machine, systemVersion: '' }),
})

export const companySource: WindowSource = {
  ...windowOf({
    request: companyRequest,
    folder: '/erp/store',
    display: (machine: ShopMachineItem): Displayed => ({
      id: machine.orderId,
      name: machine.productName,
      picture: machine.imageList?.[0],
      tag: machine.fineness,
      properties: propertyTexts(machine),
      wholesaleAmount: machine.wholesaleAmount,
      retailAmount: machine.retailAmount,
    }),
  }),
  categories: () => companyRequest.list('/erp/store/getCategoryAll'),
}

export const mallProductRelease = (orderId: Id) =>
  companyRequest.post('/erp/store/productRelease', { orderId })

/** Takes a machine out of the shop; it stays in stock. */
export const mallProductOff = (orderId: Id) =>
  companyRequest.put(path`/erp/store/productOff/${orderId}`)

/** How somebody has set up the shop that they share. */
export const getSharedSetting = (userId: Id) =>
  storeRequest.get<ApiReply<Pick<UserSetting, 'shopStyle' | 'shopShow'> | null>>('/erp/api/store/getUserSetting', { params: { userId } })
