/** "?" and the fields of a record; what is null or absent is left out, a list travels as `name[0]`, `name[1]`. */
export function encodeQueryParams(params: object): string {
  const pair = (name: string, value: unknown) =>
    value === null || value === undefined ? [] : [`${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`]
  const pairs = Object.entries(params).flatMap(([name, value]) =>
    value !== null && typeof value === 'object'
      ? Object.entries(value).flatMap(([inner, each]) => pair(`${name}[${inner}]`, each))
      : pair(name, value))
  return pairs.length ? `?${pairs.join('&')}` : ''
}
