/** Yuan, as a number or its text. What a store's operator may not see arrives as "***". */
export type Amount = number | string
