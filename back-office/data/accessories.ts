/*
 * Builds the sample accessories: the catalogue, its two levels of categories and the pieces in
 * each branch. Short tuples are expanded into full rows, and ids come from positions in the lists,
 * so the three tables fit together only as long as they are derived from the same constants. Names
 * link an accessory to its category here; the finished rows link by id.
 */
import type { StoreTables } from '../table'
import type { BranchPieces, WholeAccessory } from '@/records/accessories'
import type { Id } from '@/records/reply'
import { svgAddress } from '@/utils/common/addresses'
import { table } from '../table'
import { suppliers } from './channels'

/** What the other tables add in replies. */
type Computed = 'oneCategoryName' | 'twoCategoryName' | 'invNum' | 'totalCost'

/**
 * The computed fields are left out so that they can't be stored and go stale; accessoryOf works
 * them out from the pieces and categories for each reply.
 */
export type AccessoryRecord = Omit<WholeAccessory, Computed> & { tenantId: Id }

/**
 * Merges these tables into the shared interface, so that their rows are typed wherever the store
 * is used.
 */
declare module '../table' {
  interface StoreTables {
    /** The catalogue, whether there are pieces or not. */
    accessories: Table<AccessoryRecord>
    /** Both levels; the second bears the id of its first. They stand in the order of `sort`. */
    accessoryCategories: Table<{ id: Id, tenantId: Id, categoryName: string, oneCategoryId?: Id, sort: number }>
    /** The pieces in each branch, and who has supplied any. What is sold out stays, with none. */
    accessoryPieces: Table<BranchPieces & { id: Id, tenantId: Id, accessoryId: Id, shopId: Id, channelIds: Id[] }>
  }
}

/**
 * Order matters: it gives both the ids and the sort. A category put in the middle shifts the ids
 * of those after it. Second names must be unique, as rows find them by name alone.
 */
const categories: [name: string, seconds: string[]][] = [
  ['手机壳', ['硅胶壳', '透明壳', '磁吸壳']],
  ['贴膜', ['钢化膜', '防窥膜']],
  ['充电', ['充电头', '数据线', '充电宝']],
  ['维修配件', ['屏幕', '电池', '尾插']],
  ['礼品', []],
]

/**
 * The cost is for all the pieces together, not for one: 36 pieces at 648 are 18 each.
 */
type Pieces = [num: number, cost: number]

/**
 * The two Pieces belong to branches 1 and 2. A row with special fields but no second branch needs
 * undefined in between to hold the place.
 */
type Row = [name: string, category: string, prices: [cost: number, peer: number | '', retail: number | ''], first: Pieces, second?: Pieces, special?: Partial<AccessoryRecord>]

/**
 * An entry of [0, 0] still makes a row of pieces, for something sold out, whereas a missing entry
 * makes none.
 */
const rows: Row[] = [
  ['iPhone 15 液态硅胶壳', '硅胶壳', [18, 25, 49], [36, 648], [12, 240]],
  ['iPhone 15 Pro 液态硅胶壳', '硅胶壳', [18, 25, 49], [24, 432], [8, 144]],
  ['iPhone 14 液态硅胶壳', '硅胶壳', [16, 22, 45], [15, 240]],
  ['iPhone 13 液态硅胶壳', '硅胶壳', [15, 20, 39], [28, 410], [10, 150]],
  ['iPhone 12 液态硅胶壳', '硅胶壳', [12, 18, 35], [6, 72]],
  ['iPhone 16 透明防摔壳', '透明壳', [9, 14, 29], [40, 360], [20, 190]],
  ['iPhone 15 透明防摔壳', '透明壳', [8, 12, 25], [33, 264]],
  ['iPhone 13 透明防摔壳', '透明壳', [7, 10, 19.9], [18, 126]],
  ['Mate 60 Pro 透明壳', '透明壳', [8, 12, 25], [0, 0]],
  ['iPhone 16 Pro 磁吸壳', '磁吸壳', [32, 45, 89], [16, 512], [4, 132]],
  ['iPhone 15 Pro Max 磁吸壳', '磁吸壳', [32, 45, 89], [9, 288]],
  ['iPhone 14 Pro 磁吸壳', '磁吸壳', [28, 40, 79], [5, 140]],
  ['iPhone 15 高清钢化膜', '钢化膜', [3.5, 6, 20], [120, 420], [60, 216]],
  ['iPhone 13 高清钢化膜', '钢化膜', [3, 5, 15], [85, 255]],
  ['iPhone 15 防窥膜', '防窥膜', [6, 10, 30], [48, 288]],
  ['20W 快充充电头', '充电头', [22, 30, 59], [30, 610], [15, 330]],
  ['C to C 编织数据线 1米', '数据线', [8, 12, 25], [52, 416]],
  ['10000毫安磁吸充电宝', '充电宝', [65, 85, 149], [7, 455], [3, 204]],
  ['散装数据线', '数据线', [4, '', ''], [14, 56], undefined, { accessoryNo: '', img: '' }],
  ['iPhone 13 屏幕总成', '屏幕', [320, 380, 520], [5, 1600], [2, 660], { repair: '1', productName: 'iPhone 13' }],
  ['iPhone 12 屏幕总成', '屏幕', [260, 310, 450], [3, 780], undefined, { repair: '1', productName: 'iPhone 12' }],
  ['iPhone 11 大容量电池', '电池', [68, 90, 159], [10, 680], undefined, { repair: '1', productName: 'iPhone 11' }],
  ['iPhone 13 电池', '电池', [85, 110, 199], [8, 690], [4, 344], { repair: '1', productName: 'iPhone 13' }],
  ['iPhone 12 尾插排线', '尾插', [35, 50, 120], [6, 210], undefined, { repair: '1', productName: 'iPhone 12' }],
  ['品牌帆布袋', '礼品', [5, '', ''], [200, 1000]],
]

/**
 * Keyed by the names of the first level, so each of those needs a drawing here.
 */
const drawings: Record<string, string> = {
  手机壳: '<rect x="30" y="14" width="40" height="72" rx="9" fill="#F7C9C2" stroke="#B9625A" stroke-width="3"/><rect x="35" y="20" width="16" height="18" rx="5" fill="#B9625A"/>',
  贴膜: '<rect x="30" y="14" width="40" height="72" rx="7" fill="#E3F1FB" stroke="#7CAFD0" stroke-width="3"/><path d="M38 62 62 30" stroke="#fff" stroke-width="6"/>',
  充电: '<rect x="30" y="30" width="40" height="40" rx="8" fill="#fff" stroke="#8A8F99" stroke-width="3"/><path d="M40 30V18M60 30V18" stroke="#8A8F99" stroke-width="5"/><path d="M52 38 44 52h12l-8 12" fill="none" stroke="#F0A800" stroke-width="3"/>',
  维修配件: '<path d="M62 20a16 16 0 0 0-20 20L20 62l12 12 22-22a16 16 0 0 0 20-20L64 42 54 32z" fill="#D7DBE2" stroke="#6D7480" stroke-width="3"/>',
  礼品: '<path d="M24 40h52v40H24zM20 28h60v14H20zM50 28v52" fill="#FDD345" stroke="#8F5600" stroke-width="3"/><path d="M50 28c-20 0-18-18-8-16 6 1 8 16 8 16s2-15 8-16c10-2 12 16-8 16z" fill="none" stroke="#8F5600" stroke-width="3"/>',
}

/**
 * The drawings are laid out for this 100 by 100 box, on top of its grey ground.
 */
const picture = (category: string) =>
  svgAddress(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><rect width="100" height="100" fill="#F5F6F8"/>${drawings[category]}</svg>`)

export function store(): Partial<StoreTables> {
  const firsts = categories.map(([categoryName], sort) => ({ id: sort + 1, tenantId: 1, categoryName, sort }))
  // Seconds are numbered on from the firsts, in one table with them. With five firsts, 硅胶壳 gets id
  // 6 and 钢化膜 id 9, the latter with oneCategoryId 2. Their sort starts at 0 again under each
  // first.
  const seconds = categories
    .flatMap(([, names], at) => names.map((categoryName, sort) => ({ tenantId: 1, categoryName, oneCategoryId: at + 1, sort })))
    .map((second, at) => ({ id: firsts.length + at + 1, ...second }))

  // The empty places in the pattern skip the two branches, which are used for the pieces further
  // down.
  const accessories = rows.map(([accessoryName, category, [purchaseAmount, wholesaleAmount, retailAmount],,, special], at) => {
    const second = seconds.find(({ categoryName }) => categoryName === category)
    // A row names its second category if there is one, and the first follows from that. 礼品 has no
    // seconds, so it is found among the firsts and twoCategoryId stays undefined.
    const first = firsts.find(({ id, categoryName }) => second ? id === second.oneCategoryId : categoryName === category)!
    // The numbers rise by 37, from PJ230015 to PJ230052 and on. Special fields are spread last, so
    // they can replace any default, such as an empty number or repair '1'.
    return {
      id: at + 1,
      tenantId: 1,
      accessoryName,
      accessoryNo: `PJ${230015 + at * 37}`,
      img: picture(first.categoryName),
      oneCategoryId: first.id,
      twoCategoryId: second?.id,
      productId: '',
      productName: '',
      repair: '0',
      purchaseAmount,
      wholesaleAmount,
      retailAmount,
      ...special,
    }
  })
  // One was never booked in.
  accessories.push({ ...accessories[0], id: accessories.length + 1, accessoryName: 'iPhone 17 液态硅胶壳', accessoryNo: 'PJ240001' })

  // The rest also catches the special fields, so slice keeps just the two branches. The ids are
  // given after the gaps are dropped: the first two rows yield 1 to 4, and the third, with one
  // branch, yields 5. The remainder goes round the suppliers and, with 1 added, stays a valid
  // position from 1.
  const pieces = rows.flatMap(([,,, ...branches], accessory) => (branches.slice(0, 2) as (Pieces | undefined)[])
    .flatMap((kept, branch) => kept ? [{ tenantId: 1, accessoryId: accessory + 1, shopId: branch + 1, residueNum: kept[0], totalCost: kept[1], channelIds: [accessory % suppliers.length + 1] }] : []))
    .map((row, at) => ({ id: at + 1, ...row }))

  // The accessory added at the end of the catalogue has no row of pieces, so its stock sums to 0.
  return {
    accessories: table('id', accessories),
    accessoryCategories: table('id', [...firsts, ...seconds]),
    accessoryPieces: table('id', pieces),
  }
}
