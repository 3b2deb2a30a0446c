/** A place may be in no city. */
export interface GeoAddress {
  result?: {
    address_component?: {
      province?: string | null
      city?: string | null
    } | null
  } | null
}
