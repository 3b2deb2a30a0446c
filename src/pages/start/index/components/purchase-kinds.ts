/** What a store buys. The numbers are the wire's. */
export const purchaseKinds = [[1, '二手'], [2, '新机'], [3, '配件']] as const
