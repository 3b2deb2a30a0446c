/** An order that the user may choose. */
export interface Sorting<Row> {
  text: string
  by: keyof Row & string
}

/** As numbers; an amount that the user may not see counts as none. Equal rows stay as they were. */
export const largestFirst = <Row>(rows: Row[], by: keyof Row) =>
  rows.toSorted((one, other) => (Number(other[by]) || 0) - (Number(one[by]) || 0))
