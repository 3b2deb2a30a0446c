interface CourierCodes {
  /** The `logisticsCode` with which a Xianyu order goes out. */
  xianyu: string
  /** The `logisticsType` of a co-selling order, where the app can call the courier for one. */
  coSelling?: 1 | 2
  /** The `logisticsType` of a company's own parcel, likewise. */
  parvek?: '1' | '2'
}

/** Who carries parcels, and what each request calls them. */
export const courierCodes = {
  顺丰: { xianyu: 'shunfeng', coSelling: 1, parvek: '1' },
  京东: { xianyu: 'jd', coSelling: 2, parvek: '2' },
  申通: { xianyu: 'shentong' },
  圆通: { xianyu: 'yuantong' },
  中通: { xianyu: 'zhongtong' },
  韵达: { xianyu: 'yunda' },
  极兔: { xianyu: 'htky' },
  邮政: { xianyu: 'post' },
  EMS: { xianyu: 'ems' },
  百世: { xianyu: 'baishikuaidi' },
} as const satisfies Record<string, CourierCodes>

/** Those that the app can call for a co-selling order. */
export type OrderCourier = '顺丰' | '京东'
