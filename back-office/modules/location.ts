import type { Operations } from '../operation'
import { cities } from '../data/location'
import { ok, refuse } from '../reply'

export const both: Operations = {
  'GET /erp/zvt/getAddress': ({ query }) => {
    const [latitude, longitude] = (query.location ?? '').split(',').map(Number)
    const distance = (city: typeof cities[number]) => Math.hypot(city.latitude - latitude, city.longitude - longitude)
    const [nearest] = cities.toSorted((one, other) => distance(one) - distance(other))
    if (Number.isNaN(distance(nearest)))
      refuse('定位信息有误')
    return ok({ result: { address_component: { province: nearest.province, city: nearest.city } } })
  },
}
