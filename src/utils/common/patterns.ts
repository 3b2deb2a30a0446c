/** An amount above zero, with at most two decimals. */
export const amountPattern = /^(?=.*[1-9])(?:0|[1-9]\d*)(?:\.\d{1,2})?$/

export const amountOrZeroPattern = /^(?:0|[1-9]\d*)(?:\.\d{1,2})?$/

/** A whole number from 0 to 100. */
export const percentPattern = /^(?:100|[1-9]?\d)$/

/** A whole amount from 0 to 1,000,000. */
export const wholeAmountPattern = /^(?:0|[1-9]\d{0,5}|1000000)$/

export const positiveIntegerPattern = /^[1-9]\d*$/

export const chineseOnlyPattern = /^[\u4E00-\u9FA5]+$/

/** Finds a web address anywhere in a text. */
export const urlPattern = /https?:\/\/[\w.]/

/** A mobile number of mainland China. */
export const mobilePattern = /^1[3-9]\d{9}$/

/** A mobile number, or one of a landline: area code, local number and extension. */
export const phonePattern = /^(?:1\d{10}|(?:0\d{2,3}-?)?[1-9]\d{4,7}(?:-\d{1,8})?)$/
