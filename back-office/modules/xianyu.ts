/*
 * Serves the Xianyu pages: shops and their authorisation, goods in each state, orders and
 * settings. `both` holds what the two editions share, while `store` and `company` add the routes
 * that differ in who may use them or in what they accept. Goods move between states by number, and
 * the lists are built per state by `goodsList`. Preparing, saving and publishing goods is left to
 * the functions of `../xianyu`.
 */
import type { Colleague } from '../company-stock'
import type { Call, Operations } from '../operation'
import type { Id } from '@/records/reply'
import type { XianyuGoodsStatus } from '@/records/xianyu'
import { holdsId, sameId } from '@/utils/common/ids'
import { now } from '@/utils/common/times'
import { hasAllRights } from '../company-stock'
import { authorisation, byLastChange, inState, timeOf } from '../data/xianyu'
import { courierCompanies, matchOf, propertyGroups, xianyuBrands, xianyuModels } from '../data/xianyu-catalogue'
import { mayKnow, refuseOthersThanAdministrator } from '../machines'
import { newestBy } from '../matching'
import { regions } from '../regions'
import { ok, paged, refuse } from '../reply'
import { goodsIn, goodsRow, headCounts, isLinked, isListed, listDirectly, listingDraft, miniShopReadiness, orderRow, preparedGoods, publishGoods, saveGoods, shopsOf, xianyuReadiness } from '../xianyu'

function statistics(call: Call, mayUse: boolean, isAdmin: boolean) {
  // Without the right to use Xianyu the status is 1, whatever the shops are. Otherwise one linked
  // shop is enough for 0, and none gives 4. The same object goes into both arguments of `ok`.
  const state = { authStatus: !mayUse ? 1 : shopsOf(call).some(isLinked) ? 0 : 4, isAdmin }
  return ok(state, state)
}

/** Companies spell a shop's id otherwise. */
const named = ({ edition }: Call, { xyStroreId, ...shop }: ReturnType<typeof shopsOf>[number]) =>
  edition === 'store' ? { ...shop, xyStroreId } : { ...shop, xyStoreId: xyStroreId }

/** Who names no shop links the first one. */
function authorisationLink({ edition, own, query }: Call) {
  // A shop id that finds nothing is refused and doesn't fall back to the first shop. The refusal
  // also covers having no shop at all.
  const { xyStroreId } = (query.storeId ? own.xianyuStores.find(query.storeId) : own.xianyuStores.rows[0]) ?? refuse('店铺不存在，请刷新后重试')
  // The link travels in `msg`, and the data stays null.
  return ok(null, { msg: `${import.meta.env.VITE_WEB_BASE_URL}/pc/xianyu.html?edition=${edition}&shop=${xyStroreId}` })
}

/** Of the shop that was asked for, the newest first. */
const goodsList = (state: XianyuGoodsStatus): Operations['GET /'] => (call) => {
  const { xyStroreId } = call.query
  const time = timeOf[state]
  // Reversing comes before sorting because the sort is stable: goods with equal times, or in a
  // state without a time in `timeOf`, stay with the last stored first.
  const rows = call.own.xianyuGoods
    .filter(({ productStatus, xyStroreIdList }) => productStatus === state && holdsId(xyStroreIdList, xyStroreId))
    .toReversed()
    .sort(time ? newestBy(time) : () => 0)
  return paged(rows.map(goods => goodsRow(call, goods)), call.query)
}

export const both: Operations = {
  'GET /erp/xy/store/getStoreAllList': call => ok(shopsOf(call).map(shop => named(call, shop))),
  'GET /erp/xy/store/getStoreList': call => ok(shopsOf(call).filter(isLinked).map(shop => named(call, shop))),
  'GET /erp/xy/store/getXyStoreDetailById': (call) => {
    const shop = shopsOf(call).find(({ xyStroreId }) => sameId(xyStroreId, call.query.storeId)) ?? refuse('店铺不存在')
    return ok(named(call, shop))
  },
  'GET /erp/xy/getXyAddress': () => ok(regions),
  /** The owner of a Xianyu account agrees on Xianyu's own page. */
  'POST /demo/xianyu-shop': ({ all, body: { shop, name } }) => {
    // A shop that is already linked keeps its user name and identity, and only the authorisation
    // is renewed. For a new one the identity is 22 plus the clock's last eight digits without
    // leading zeros: 1700000123456 gives 22123456.
    const linked = all.xianyuStores.get(shop)
    Object.assign(linked, !isLinked(linked) && { xyUserName: name, xyUserNick: name, xyUserIdentity: `22${Date.now() % 100_000_000}` }, authorisation())
    return ok()
  },

  'GET /erp/xy/product/getAllHeadStatistics': call => ok(headCounts(call)),
  'GET /erp/xy/product/getProductHeadStatistics': call => ok(headCounts(call, call.query.xyStroreId)),
  'GET /erp/xy/order/getOrderHeadStatistics': call => ok(headCounts(call, call.query.xyStroreId)),

  'GET /erp/xy/getPropertyList': () => ok(propertyGroups),
  'GET /erp/xy/getBrands': () => ok(xianyuBrands),
  'GET /erp/xy/getProducts': ({ query }) => ok(xianyuModels(query.subPropertyId)),
  'GET /erp/xy/product/xyProductMatching': ({ query }) => ok(matchOf(query.zelvoProductId)),
  'GET /erp/xy/getLogisticsCompanyList': () => ok(courierCompanies),

  'GET /erp/xy/product/getDraftBoxList': goodsList(1),
  'GET /erp/xy/product/getForSaleList': goodsList(2),
  'GET /erp/xy/product/getSoldList': goodsList(3),
  'GET /erp/xy/product/getOffShelfList': goodsList(4),
  'GET /erp/xy/product/getDeleteList': goodsList(5),
  'GET /erp/xy/product/getAfterSalesList': goodsList(6),
  'GET /erp/xy/product/getProductDetail': (call) => {
    // With an id the stored goods are shown. Without one, a proposal is prepared from the machine.
    const { id, machineId } = call.query
    return ok(id ? goodsRow(call, call.own.xianyuGoods.get(id)) : preparedGoods(call, machineId))
  },
  'POST /erp/xy/product/createDraftBox': (call) => {
    // The last argument tells a draft from a release, for which `productRelease` passes true.
    saveGoods(call, call.body, false)
    return ok()
  },
  'PUT /erp/xy/product/productOff/:id': (call) => {
    // Only goods in state 2, which the for-sale list shows, are asked for, and they move to 4, the
    // off-shelf list.
    Object.assign(goodsIn(call, call.params.id, 2), inState(4))
    return ok()
  },
  'DELETE /erp/xy/product/del/:id': (call) => {
    // The row isn't removed: a draft moves from state 1 to 5 with a remark and then appears in the
    // deleted list.
    Object.assign(goodsIn(call, call.params.id, 1), { ...inState(5), remark: '商家删除' })
    return ok()
  },

  'GET /erp/xy/desc/getDesc': ({ own }) => ok(own.xianyuDescriptions.rows[0]?.descValue ?? null),
  'POST /erp/xy/desc/insertDesc': ({ own, user, body: { descValue } }) => {
    // Clearing first keeps a single description, which matters because `getDesc` reads only the
    // first row.
    own.xianyuDescriptions.remove(() => true)
    own.xianyuDescriptions.insert({ tenantId: user.tenantId, descValue })
    return ok()
  },

  'GET /erp/xy/order/selectXyOrderList': (call) => {
    const { xyStroreId, orderStatus } = call.query
    const rows = call.own.xianyuOrders
      .filter(order => sameId(order.orderStatus, orderStatus) && sameId(order.xyStroreId, xyStroreId) && isListed(order))
      .toSorted(byLastChange)
    return paged(rows.map(order => orderRow(call, order)), call.query)
  },
  'GET /erp/xy/order/getXyOrderDetail': call => ok(orderRow(call, call.own.xianyuOrders.get(call.query.orderId))),
  'PUT /erp/xy/order/sendGoods': ({ own, body: { xyOrderId, logisticsCompany, logisticsNo } }) => {
    const order = own.xianyuOrders.get(xyOrderId)
    // Sending is possible from state 2 alone, so a second request for the same order is refused
    // and can't replace the courier or the time. Both checks come before the order is changed.
    if (order.orderStatus !== 2)
      refuse('订单状态已变化，请刷新后重试')
    if (!logisticsCompany || !logisticsNo)
      refuse('请填写快递公司和单号')
    Object.assign(order, { orderStatus: 3, deliveryTime: now(), logisticsCompany, logisticsNo })
    return ok()
  },
}

/**
 * Shared by the routes for listing again and for listing after a return, which differ only in
 * their path.
 */
const push: Operations['PUT /'] = (call) => {
  publishGoods(call, call.params.id)
  return ok()
}

export const store: Operations<'store'> = {
  'GET /erp/xy/store/getStoreStatistics': call => statistics(call, mayKnow(call.user, 'xyView'), call.user.tenantAdminFlag),
  'GET /erp/xy/getXyStoreAuthorizeLink': (call) => {
    refuseOthersThanAdministrator(call)
    return authorisationLink(call)
  },
  'POST /erp/xy/store/updateSendAddress': (call) => {
    // The check stands first so that nothing is read or changed for anybody else.
    refuseOthersThanAdministrator(call)
    const { xyStroreId, provinceCode, provinceName, cityCode, cityName, districtCode, districtName } = call.body
    // The address fields are picked one by one, so whatever else the body contains doesn't reach
    // the shop's record.
    Object.assign(call.own.xianyuStores.get(xyStroreId), { provinceCode, provinceName, cityCode, cityName, districtCode, districtName })
    return ok()
  },
  'POST /erp/xy/product/productRelease': (call) => {
    saveGoods(call, call.body, true)
    return ok()
  },
  'PUT /erp/xy/product/listingPush/:id': push,
  'PUT /erp/xy/product/afterSalesPush/:id': push,
}

const orderOf = ({ query }: Colleague): Id => query.orderId

/**
 * Searches the user's first menu two levels down, comparing the displayed name, so renaming that
 * entry changes the result. The account must exist and have at least one menu.
 */
const hasOnHome = ({ all, user }: Colleague, name: string) =>
  all.accounts.get({ userId: user.userId }).menu[0].children.some(({ children }) => children.some(({ menuName }) => menuName === name))

export const company: Operations<'company'> = {
  'GET /erp/xy/store/getStoreStatistics': call => statistics(call, hasAllRights(call) || hasOnHome(call, '闲鱼'), hasAllRights(call)),
  'GET /erp/xy/getXyStoreAuthorizeQrCode': authorisationLink,
  'POST /erp/xy/product/productRelease': (call) => {
    // An `orderId` in the body means that a machine is listed directly. Without it the goods are
    // saved and released as in the store edition.
    if (call.body.orderId)
      listDirectly(call, call.body)
    else
      saveGoods(call, call.body, true)
    return ok()
  },

  'GET /erp/xy/store/getAuthByOrderId': call => ok(xianyuReadiness(call, orderOf(call))),
  'GET /erp/store/getAuthByOrderId': call => ok(miniShopReadiness(call, orderOf(call))),
  'GET /erp/xy/product/getMachineInfoByOrderId': call => ok(listingDraft(call, orderOf(call))),
  'GET /erp/erpXyConfig/getXyConfig': ({ own }) => ok(own.xianyuConfig.rows[0] ?? null),
  'POST /erp/erpXyConfig/updateXyConfig': ({ own, body }) => {
    // There is one configuration: the first save inserts it and later ones merge into it. The id
    // is set last, so one sent in the body can't replace it, and fields that the body lacks keep
    // their values.
    const [config] = own.xianyuConfig.rows
    if (config)
      Object.assign(config, body, { id: config.id })
    else
      own.xianyuConfig.insert(body)
    return ok()
  },
}
