import { getSimpleSoldGoodsSummary, getSoldGoodsSummary, listSimpleSoldGoods, listSoldGoods } from './requests'

/** What differs between the two lists of what a company has sold. */
export interface SoldGoodsBook {
  placeholder: string
  list: typeof listSoldGoods
  summary: typeof getSoldGoodsSummary
}

export const soldGoods: SoldGoodsBook = {
  placeholder: '请输入IMEI(任意4位)',
  list: listSoldGoods,
  summary: getSoldGoodsSummary,
}

export const simpleSoldGoods: SoldGoodsBook = {
  placeholder: '请输入IMEI',
  list: listSimpleSoldGoods,
  summary: getSimpleSoldGoodsSummary,
}
