import type { StoreTables } from '../table'
import type { Id } from '@/records/reply'
import type { TenantAddress } from '@/records/shipping'
import { table } from '../table'

declare module '../table' {
  interface StoreTables {
    addresses: Table<TenantAddress & { tenantId: Id }>
  }
}

const shenzhen = { tenantId: 1, provinceCode: '44', cityCode: '4403', provinceName: '广东省', cityName: '深圳市' }

export const store = (): Partial<StoreTables> => ({
  addresses: table('id', [
    { ...shenzhen, id: 1, userName: '陈志强', phoneNumber: '13800138000', townCode: '440304', townName: '福田区', userDetailedAddress: '华强北路1002号赛格广场3楼3B021', defaultFlag: 1 },
    { ...shenzhen, id: 2, userName: '林小芳', phoneNumber: '13800138001', townCode: '440309', townName: '龙华区', userDetailedAddress: '人民路2020号龙华天虹旁', defaultFlag: 0 },
  ]),
})
