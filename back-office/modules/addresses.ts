import type { Operations } from '../operation'
import { ok, refuse } from '../reply'

export const store: Operations<'store'> = {
  'GET /erp/erpTenantAddress/queryAddressList': ({ own, query: { value = '' } }) =>
    ok(own.addresses.filter(({ userName, phoneNumber, provinceName, cityName, townName, userDetailedAddress }) =>
      [userName, phoneNumber, provinceName + cityName + townName + userDetailedAddress].some(text => text.includes(value)))),
  'GET /erp/erpTenantAddress/getDefaultAddress': ({ own }) => ok(own.addresses.find({ defaultFlag: 1 }) ?? null),
  'GET /erp/erpTenantAddress/defaultAddress': ({ own, query: { id } }) => {
    const chosen = own.addresses.get(id!)
    own.addresses.update({ defaultFlag: 1 }, { defaultFlag: 0 })
    chosen.defaultFlag = 1
    return ok()
  },
  'POST /erp/erpTenantAddress/insertOrUpdate': ({ own, body }) => {
    if (body.id)
      Object.assign(own.addresses.get(body.id), body)
    else if (own.addresses.rows.length < 5)
      own.addresses.insert({ ...body, defaultFlag: own.addresses.rows.length ? 0 : 1 })
    else
      refuse('最多可创建5个地址')
    return ok()
  },
  'DELETE /erp/erpTenantAddress/del/:id': ({ own, params: { id } }) => {
    own.addresses.remove(own.addresses.get(id!).id)
    return ok()
  },
}
