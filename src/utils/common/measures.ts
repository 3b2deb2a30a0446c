export function formatDistance(metres: number | null | undefined): string {
  if (!metres)
    return '0m'
  return metres < 1000 ? `${metres}m` : `${(metres / 1000).toFixed(1)}km`
}

/** From the dots of a label printer to millimetres. */
export const pxToMm = (value: number, dpi = 203) => value / dpi * 25.4
