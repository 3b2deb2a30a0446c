/** Who owes: the customers, or the store itself. */
export interface ArrearsKind {
  type: 1 | 2
  placeholder: string
  count: string
  amount: string
}

export const receivable: ArrearsKind = { type: 2, placeholder: '请输入客户姓名或电话', count: '欠款客户', amount: '应收款：' }
export const payable: ArrearsKind = { type: 1, placeholder: '请输入供应商姓名或电话', count: '欠款供应商', amount: '应付款：' }
