export interface GeoAddress {
  result: {
    address_component: {
      province: string
      city: string
    }
  }
}
