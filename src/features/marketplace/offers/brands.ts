import { svgAddress } from '@/utils/common/addresses'

const mark = (letter: string, color: string) =>
  svgAddress(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40"><circle cx="20" cy="20" r="20" fill="${color}"/><text x="20" y="26.500" text-anchor="middle" font-family="sans-serif" font-size="18" font-weight="bold" fill="#fff">${letter}</text></svg>`)

/** Under the ids that the marketplace has for them. */
export const brands = [
  { name: '苹果', id: '1', picture: mark('苹', '#5B6470') },
  { name: '华为', id: '2', picture: mark('华', '#CF2F3C') },
  { name: '小米', id: '6', picture: mark('米', '#F07A1D') },
  { name: '荣耀', id: '3', picture: mark('荣', '#2A7FD4') },
  { name: 'OPPO', id: '5', picture: mark('O', '#1E8A55') },
  { name: 'vivo', id: '4', picture: mark('v', '#4560D6') },
  { name: '三星', id: '7', picture: mark('三', '#24408E') },
  { name: 'iQOO', id: '93', picture: mark('iQ', '#C79A00') },
  { name: 'realme', id: '95', picture: mark('r', '#8A6D1F') },
  { name: '所有品牌', id: '', picture: mark('全', '#8A8F99') },
]
