/** Fills values into an address: path`/erp/channel/del/${id}`. Whatever they hold, they stay within their place. */
export function path(texts: TemplateStringsArray, ...values: (string | number)[]) {
  return String.raw({ raw: texts }, ...values.map(value => encodeURIComponent(value)))
}
