/*
 * Shows the machines of a mini shop, with category, brand and model filters, and lets a company
 * put machines in its shop or take them out. Machines of either edition are first turned into
 * offers of a common form, and the same functions then filter and list them. Stores have two sets
 * of paths, one for their own stock and one for the shop of a tenant named in the query, which
 * gives an empty shop when no tenant is named.
 */
import type { Colleague } from '../company-stock'
import type { Clerk } from '../machines'
import type { Call, Operations } from '../operation'
import { now } from '@/utils/common/times'
import { isInStock, noteOperation } from '../company-stock'
import { rowOf, stockOf } from '../machines'
import { brandsOf, categoriesOf, companyOffer, modelsOf, storeOffer, windowOf } from '../mini-shop'
import { given, ok, paged, refuse } from '../reply'

/**
 * Fields of the row are spread last, so they win over those of the machine before the offer is
 * made.
 */
const ofStore = (call: Clerk) => stockOf(call).map(machine => storeOffer({ ...machine, ...rowOf(call, machine) }))

/**
 * No machine is left out at this point; any selection is up to the functions that receive the
 * offers.
 */
const ofCompany = ({ own }: Colleague) => own.machines.rows.map(companyOffer)

/** The shop of a store, whoever asks. */
const ofTenant = ({ all, query }: Call<'store'>) => query.tenantId ? all.machines.of(query.tenantId).rows.map(storeOffer) : []

export const store: Operations<'store'> = {
  'GET /erp/stock/getCategoryAll': call => ok(categoriesOf(ofStore(call))),
  'GET /erp/stock/getBrandAll': call => ok(brandsOf(ofStore(call), given(call.query))),
  'GET /erp/stock/getProductAll': call => ok(modelsOf(ofStore(call), given(call.query))),
  'GET /erp/store/getShopMachineList': call => paged(windowOf(ofStore(call), call.query), call.query),

  'GET /erp/api/store/getCategoryAll': call => ok(categoriesOf(ofTenant(call))),
  'GET /erp/api/store/getBrandAll': call => ok(brandsOf(ofTenant(call), given(call.query))),
  'GET /erp/api/store/getProductAll': call => ok(modelsOf(ofTenant(call), given(call.query))),
  'GET /erp/api/store/getShopMachineList': call => paged(windowOf(ofTenant(call), call.query), call.query),
  /** Companies' machines, too; the ids of the two never meet. */
  'GET /erp/api/store/getMachineById/:id': ({ editions, params }) => {
    // The id is looked up in both editions and across dealers, since a shared link tells neither.
    // An unknown id gives null.
    const machine = editions.store.machines.find(params.id)
    const ofCompany = editions.company.machines.find(params.id)
    return ok(machine ? storeOffer(machine) : ofCompany ? companyOffer(ofCompany) : null)
  },
  'GET /erp/api/store/getUserSetting': ({ all, query }) => {
    // A user without saved settings gets style 1 and show 3, and so does a saved row that lacks
    // one of the two.
    const { shopStyle = 1, shopShow = 3 } = all.settings.find(query.userId) ?? {}
    return ok({ shopStyle, shopShow })
  },
}

/** As the company's own lists have them: pictures are addresses. */
const companyRow = (offer: ReturnType<typeof companyOffer>) => ({ ...offer, imageList: offer.imageList.map(({ url }) => url) })

export const company: Operations<'company'> = {
  'GET /erp/store/getCategoryAll': call => ok(categoriesOf(ofCompany(call))),
  'GET /erp/store/getBrandAll': call => ok(brandsOf(ofCompany(call), given(call.query))),
  'GET /erp/store/getProductAll': call => ok(modelsOf(ofCompany(call), given(call.query))),
  'GET /erp/store/getShopMachineList': call => paged(windowOf(ofCompany(call), call.query).map(companyRow), call.query),

  'GET /erp/store/getShopMachineDetail': ({ own, query }) =>
    ok({ ...companyRow(companyOffer(own.machines.get(query.orderId))), isReport: own.reports.some(query.orderId) }),
  'GET /erp/api/store/getMachineReport': ({ own, query }) => ok(own.reports.find(query.orderId) ?? null),
  'POST /erp/store/productRelease': (call) => {
    const machine = call.own.machines.get(call.body.orderId)
    if (!isInStock(machine))
      refuse('机器不在库存中，请刷新后重试')
    // Repeating the request is harmless: a machine already in the shop keeps its offeredTime, gets
    // no second note and still answers ok.
    if (!machine.publishPlatforms.includes('小店')) {
      // A new array is built with the shop in front, and the other platforms keep their order.
      Object.assign(machine, { publishPlatforms: ['小店', ...machine.publishPlatforms], offeredTime: now() })
      noteOperation(call, machine, '发布', '发布到小店')
    }
    return ok()
  },
  'PUT /erp/store/productOff/:orderId': (call) => {
    const machine = call.own.machines.get(call.params.orderId)
    if (!isInStock(machine))
      refuse('机器不在库存中，请刷新后重试')
    // Has to run before the name is filtered out below, as it tests for that name. A machine that
    // wasn't offered gets no note.
    if (machine.publishPlatforms.includes('小店'))
      noteOperation(call, machine, '下架', '从小店下架')
    // Only the mini shop is removed; the machine stays offered on its other platforms.
    machine.publishPlatforms = machine.publishPlatforms.filter(name => name !== '小店')
    return ok()
  },
}
