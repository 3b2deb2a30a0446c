const thumbnailHost = import.meta.env.VITE_THUMBNAIL_HOST

/** The small form of a picture; one that lies elsewhere keeps its address. */
export function toThumbnailUrl(address: string | null | undefined): string {
  const canBeSmall = thumbnailHost && address?.includes(thumbnailHost)
  return canBeSmall ? `${address}?x-image-process=style/thumbnail` : address ?? ''
}

/** "?" and the fields of a flat record, for the address of a screen or a shared card. Null and absent fields are left out. */
export function toQueryString(record: object): string {
  const pairs = Object.entries(record)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`)
  return `?${pairs.join('&')}`
}

/** A drawing as an address that `<img>` can show. */
export const svgAddress = (svg: string) => `data:image/svg+xml,${encodeURIComponent(svg)}`
