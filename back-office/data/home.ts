/*
 * Builds the menus of the app's tabs and the sample tables for the home page. Rows of section,
 * name, path and drawing become entries with ids and icons; these are grouped by section and hung
 * under the home tab. The full menu and the small ones are put together from the same tabs and
 * entries when the module loads. The tables start with no chosen functions and one pop-up for each
 * of four users.
 */
import type { CompanyTables, SharedTables } from '../table'
import type { MenuEntry, MenuRouter } from '@/records/account'
import type { Id } from '@/records/reply'
import { svgAddress } from '@/utils/common/addresses'
import { table } from '../table'

declare module '../table' {
  interface CompanyTables {
    /** What users have chosen for their homes, in order. */
    oftenUsed: Table<{ userId: Id, chosen: MenuEntry[] }>
  }

  interface SharedTables {
    /** For whoever has not closed theirs yet. */
    popUps: Table<{ userId: Id, imgUrl: string }>
  }
}

/** Line drawings on a square of 24 units. */
const drawings = {
  home: 'M3 11l9-7 9 7v10h-6v-6H9v6H3z',
  box: 'M4 8l8-4 8 4v9l-8 4-8-4zM4 8l8 4 8-4M12 12v9',
  exchange: 'M4 9h16l-5-5M20 15H4l5 5',
  pond: 'M3 8c2-2 4-2 6 0s4 2 6 0 4-2 6 0M3 13c2-2 4-2 6 0s4 2 6 0 4-2 6 0M3 18c2-2 4-2 6 0s4 2 6 0 4-2 6 0',
  chart: 'M4 21h16M6 17v-6M12 17V4M18 17v-9',
  shop: 'M5 13v8h14v-8M3 9l2-5h14l2 5a3 3 0 0 1-6 0 3 3 0 0 1-6 0 3 3 0 0 1-6 0M10 21v-5h4v5',
  shield: 'M12 3l8 3v6c0 5-4 8-8 9-4-1-8-4-8-9V6zM8.5 12l2.5 2.5 4.5-5',
  fish: 'M3 12c3-5 9-6 13-2l5-3v10l-5-3c-4 4-10 3-13-2M8 11v.1',
  order: 'M6 3h12v18l-3-2-3 2-3-2-3 2zM9 8h6M9 12h6',
  truck: 'M5 18H2V6h12v12H9M14 10h4l4 4v4h-2M16 18h-2M9 18a2 2 0 1 1-4 0 2 2 0 0 1 4 0M20 18a2 2 0 1 1-4 0 2 2 0 0 1 4 0',
  into: 'M12 3v11M8 10l4 4 4-4M4 16v5h16v-5',
  out: 'M12 14V3M8 7l4-4 4 4M4 16v5h16v-5',
  tag: 'M3 12V4h8l10 10-8 8zM7.5 8.5v.1',
  bag: 'M5 8h14l1 13H4zM8 8a4 4 0 0 1 8 0M9 14l2.5 2.5L15.5 12',
  yuan: 'M21 12a9 9 0 1 1-18 0 9 9 0 0 1 18 0M8.5 7l3.5 4.5L15.5 7M12 11.5V17.5M9 12h6M9 15h6',
  parcel: 'M21 3L3 10l7 4 4 7zM21 3L10 14',
  phone: 'M7 2h10v20H7zM11 18.5h2M10 8h4M12 6v4',
  wrench: 'M20.5 6.5a5 5 0 0 1-7 5.5L7 18.5a2 2 0 0 1-3-3L10.5 9a5 5 0 0 1 6-6.5L14 5.5l3.5 3.5z',
  lens: 'M17 10.5a6.5 6.5 0 1 1-13 0 6.5 6.5 0 0 1 13 0M15.5 15.5L21 21M8 10.5l2 2 3.5-4',
  printer: 'M7 9V3h10v6M7 17H3V9h18v8h-4M7 14h10v7H7zM17.5 12v.1',
  warehouse: 'M3 21V9l9-5 9 5v12M7 21v-8h10v8M7 17h10',
  board: 'M4 4h16v16H4zM8 16v-4M12 16V8M16 16v-6',
}

/**
 * Ties rows and tabs to the names above, so a misspelt drawing fails the type check instead of
 * giving an icon without a path.
 */
type Drawing = keyof typeof drawings

const blue = '#116CCA'
const grey = '#8A919C'

// Encoded whole: a ";" of its own would end the address where the app splits a tab's two pictures.
function picture(drawing: Drawing, colour = blue) {
  // The drawings are lines without a fill. Tiny strokes such as v.1 show as dots only because of
  // the round line caps.
  return svgAddress(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" width="96" height="96" fill="none" stroke="${colour}" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round"><path d="${drawings[drawing]}"/></svg>`,
  )
}

/**
 * The section goes into an entry's perms, and inSections groups by that text. It has to be the
 * same for all entries of a group.
 */
type Section = '顶部功能' | '主要功能' | '工作台'
type Row = [section: Section, menuName: string, path: string, drawing: Drawing]

/**
 * Ids are given by position, so putting a row in the middle shifts the ids of those after it. The
 * full list takes 1 to 19 and the simple one 101 to 105; their ranges must stay apart because
 * smallMenuWithPackages mixes entries of both.
 */
function entries(rows: Row[], firstId: number) {
  return rows.map(([perms, menuName, path, drawing], at) =>
    ({ menuId: firstId + at, menuName, path, perms, icon: picture(drawing) }))
}

/**
 * A Set keeps the order of first appearance, so sections come in the order of their first entry,
 * and an entry further down still joins its section. In smallMenuWithPackages, Zelvo塘 comes after
 * the simple entries of 主要功能 but lands in 顶部功能, behind 保修查询.
 */
function inSections(chosen: ReturnType<typeof entries>) {
  return Array.from(new Set(chosen.map(entry => entry.perms)), perms => ({ perms, children: chosen.filter(entry => entry.perms === perms) }))
}

/**
 * The icon holds two addresses joined by a semicolon, the blue picture first and the grey one
 * second. Tabs without sections get an empty list of children.
 */
function tab(menuName: string, path: string, drawing: Drawing, children: MenuRouter['children'] = []): MenuRouter {
  return { menuName, path, icon: `${picture(drawing)};${picture(drawing, grey)}`, children }
}

/**
 * The order of rows is the order within each section. smallMenuWithPackages picks four of these by
 * menuName, so renaming one here without renaming it there drops it from that menu.
 */
const functions = entries([
  ['顶部功能', '我的小店', '/pages-company/mall/index/index', 'shop'],
  ['顶部功能', 'Zelvo塘', '/pages-company/zelvotang/index/index', 'pond'],
  ['顶部功能', '闲鱼', '/pages-company/xianyu/store/index', 'fish'],
  ['顶部功能', '保修查询', '/pages-company/guarantee/index', 'shield'],
  ['主要功能', '采购单', '/pages-company/purchase/PurchaseList', 'order'],
  ['主要功能', '到货通知单', '/pages-company/arrivalOrder/List', 'truck'],
  ['主要功能', '手动入库', '/pages-company/purchase-enter-library/index/index', 'into'],
  ['主要功能', '销售出库', '/pages-company/sale/outbound/index', 'out'],
  ['主要功能', '上架销售', '/pages-company/sale/shelf-sale/index', 'tag'],
  ['主要功能', '已销售物品', '/pages-company/sell-goods/index', 'bag'],
  ['主要功能', '成本/收入调整', '/pages-company/cost-adjustment/index', 'yuan'],
  ['主要功能', 'Parvek', '/pages-company/pvk/index', 'parcel'],
  ['主要功能', '创建维修', '/pages-company/repair/addIndex', 'phone'],
  ['主要功能', '质检模版', '/pages-company/quality/custom-model/index', 'lens'],
  ['主要功能', '打印模板', '/pages-company/printer/template/index', 'printer'],
  ['工作台', '库管工作台', '/pages-company/library-work/index', 'warehouse'],
  ['工作台', '质检工作台', '/pages-company/zj-workbench/checkOperate/index', 'lens'],
  ['工作台', '维修工作台', '/pages-company/wx-workbench/repairOperate/index', 'wrench'],
  ['工作台', '工作量统计', '/pages-company/statistics/repertory', 'board'],
], 1)

/** Small dealers book in and sell without the package and parcel fields. */
const simpleFunctions = entries([
  ['顶部功能', '我的小店', '/pages-company/mall/index/index', 'shop'],
  ['顶部功能', '保修查询', '/pages-company/guarantee/index', 'shield'],
  ['主要功能', '手动入库', '/pages-company/purchase-enter-library/index/index-simple', 'into'],
  ['主要功能', '销售出库', '/pages-company/simple-sale/outbound/index', 'out'],
  ['主要功能', '已销售物品', '/pages-company/simple-sell-goods/index', 'bag'],
], 101)

const home = '/pages-company/home/index/index'
/**
 * One object stands in all the menus, as coSelling does in two of them. Changing it in place for
 * one menu would change the others too.
 */
const stock = tab('库存', '/pages-company/library/index/index', 'box')

const coSelling = tab('同售', '/pages-company/tongshou/home/index', 'exchange')

export const fullMenu = [
  tab('首页', home, 'home', inSections(functions)),
  stock,
  coSelling,
  tab('Zelvo塘', '/pages-company/find-goods/home/index', 'pond'),
  tab('统计', '/pages-company/statistics/index', 'chart'),
]

/**
 * Home and stock are the tabs of every small menu; only the functions under home differ. For
 * dealers with packages, 手动入库 keeps its id 103 and its place but gets the path of the full
 * version, so it isn't listed twice.
 */
const smallMenuOf = (chosen: typeof simpleFunctions) => [tab('首页', home, 'home', inSections(chosen)), stock]

export const smallMenu = smallMenuOf(simpleFunctions)

/**
 * Reuses the tabs of smallMenu and adds a third, so both show the same functions under home.
 */
export const smallMenuWithCoSelling = [...smallMenu, coSelling]

/** Of small dealers whose machines also come in packages, which they have to receive, and who sell on the marketplace. */
export const smallMenuWithPackages = smallMenuOf([
  ...simpleFunctions.map(entry => entry.menuName === '手动入库'
    ? { ...entry, path: '/pages-company/purchase-enter-library/index/index' }
    : entry),
  ...functions.filter(({ menuName }) => ['采购单', '到货通知单', 'Zelvo塘', 'Parvek'].includes(menuName)),
])

const popUpPicture = svgAddress(
  '<svg xmlns="http://www.w3.org/2000/svg" width="600" height="760" font-family="sans-serif" text-anchor="middle" fill="#fff"><defs><linearGradient id="a" x2="0" y2="1"><stop stop-color="#18ACEE"/><stop offset="1" stop-color="#0862BC"/></linearGradient></defs><rect width="600" height="760" rx="36" fill="url(#a)"/><path d="M235 150h130v250H235zM285 370h30" fill="none" stroke="#fff" stroke-width="12" stroke-linecap="round" stroke-linejoin="round"/><text x="300" y="530" font-size="60" font-weight="700">新版首页上线</text><text x="300" y="610" font-size="34">常用功能，由你排列</text></svg>',
)

/**
 * Starts empty, as no user has chosen anything yet. Rows are keyed by user, which leaves room for
 * one ordered list each.
 */
export const company = (): Partial<CompanyTables> => ({ oftenUsed: table('userId', []) })

export function both(): Partial<SharedTables> {
  // Users 1 to 4 get a row each, all with the same picture.
  return {
    popUps: table('userId', [1, 2, 3, 4].map(userId => ({ userId, imgUrl: popUpPicture }))),
  }
}
