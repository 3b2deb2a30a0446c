/*
 * Turns one nested list of categories, brands and series into flat lists with ids. Each list is
 * made from the one before: `categories` from the outer keys, `brands` from the keys under each
 * category, `series` from the rows under each brand, and `models` from the names in each series.
 * Every step copies the names and ids of the levels above into its rows, so a model can be
 * filtered by category, brand or series without a lookup. Ids are positions counted from 1, and
 * all of this is computed once, when the module loads.
 */
import type { CatalogueBrand, CatalogueCategory, CatalogueModel, CatalogueSeries } from '@/records/catalogue'

/** The memory sizes and colours hold for every model of the series. A series without a name has no heading. */
type SeriesRow = [series: string, memory: string, color: string, models: string]

/** Ids follow the order: new rows belong at the end of their list. */
const catalogue: Record<string, Record<string, SeriesRow[]>> = {
  手机: {
    苹果: [
      ['iPhone 16 Pro系列', '128G 256G 512G 1T', '沙漠色钛金属 原色钛金属 白色钛金属 黑色钛金属', 'iPhone 16 Pro Max, iPhone 16 Pro'],
      ['iPhone 16系列', '128G 256G 512G', '黑色 白色 粉色 深青色 群青色', 'iPhone 16 Plus, iPhone 16'],
      ['iPhone 15 Pro系列', '128G 256G 512G 1T', '原色钛金属 蓝色钛金属 白色钛金属 黑色钛金属', 'iPhone 15 Pro Max, iPhone 15 Pro'],
      ['iPhone 15系列', '128G 256G 512G', '黑色 蓝色 绿色 黄色 粉色', 'iPhone 15 Plus, iPhone 15'],
      ['iPhone 14 Pro系列', '128G 256G 512G 1T', '暗紫色 金色 银色 深空黑色', 'iPhone 14 Pro Max, iPhone 14 Pro'],
      ['iPhone 14系列', '128G 256G 512G', '午夜色 星光色 蓝色 紫色 红色 黄色', 'iPhone 14 Plus, iPhone 14'],
      ['iPhone 13 Pro系列', '128G 256G 512G 1T', '石墨色 金色 银色 远峰蓝色 苍岭绿色', 'iPhone 13 Pro Max, iPhone 13 Pro'],
      ['iPhone 13系列', '128G 256G 512G', '午夜色 星光色 粉色 蓝色 红色 绿色', 'iPhone 13, iPhone 13 mini'],
      ['iPhone 12系列', '64G 128G 256G', '黑色 白色 红色 绿色 蓝色 紫色', 'iPhone 12 Pro Max, iPhone 12 Pro, iPhone 12, iPhone 12 mini'],
      ['iPhone 11系列', '64G 128G 256G', '黑色 白色 红色 黄色 绿色 紫色', 'iPhone 11 Pro Max, iPhone 11 Pro, iPhone 11'],
    ],
    华为: [
      ['Mate系列', '256G 512G 1T', '雅川青 白沙银 南糯紫 雅丹黑', 'Mate 60 Pro+, Mate 60 Pro, Mate 60, Mate 50 Pro'],
      ['Pura系列', '256G 512G 1T', '星芒黑 樱玫红 冰晶蓝 羽砂黑', 'Pura 70 Ultra, Pura 70 Pro, Pura 70, P60 Pro'],
      ['nova系列', '128G 256G 512G', '曜金黑 樱语白 苍山青', 'nova 12 Pro, nova 12, nova 11'],
    ],
    小米: [
      ['小米系列', '8G+256G 12G+256G 16G+512G', '黑色 白色 岩石青 雪山粉', '小米14 Ultra, 小米14 Pro, 小米14, 小米13'],
      ['Redmi系列', '8G+128G 12G+256G 16G+512G', '墨羽 晴雪 竹月蓝', 'Redmi K70 Pro, Redmi K70, Redmi Note 13 Pro'],
    ],
    OPPO: [
      ['Find系列', '12G+256G 16G+512G', '星空黑 大漠银月 海阔天空', 'Find X7 Ultra, Find X7, Find N3'],
      ['Reno系列', '8G+256G 12G+512G', '月光宝石 黑曜石', 'Reno11 Pro, Reno11'],
    ],
    vivo: [
      ['X系列', '12G+256G 16G+512G', '辰夜黑 白月光 落日橙', 'X100 Pro, X100, X90'],
      ['iQOO系列', '12G+256G 16G+512G', '传奇版 赛道版 燃途版', 'iQOO 12 Pro, iQOO 12, iQOO Neo9'],
    ],
    荣耀: [['Magic系列', '12G+256G 16G+512G', '绒黑色 海湖青 祁连雪', 'Magic6 Pro, Magic6, Magic V2']],
    三星: [['Galaxy系列', '8G+256G 12G+256G 12G+512G', '钛黑 钛灰 雾屿黑 秘矿紫', 'Galaxy S24 Ultra, Galaxy S24, Galaxy Z Fold5, Galaxy Z Flip5']],
  },
  平板: {
    苹果: [
      ['iPad Pro系列', '128G 256G 512G 1T', '银色 深空灰色', 'iPad Pro 12.9英寸 第6代, iPad Pro 11英寸 第4代'],
      ['iPad Air系列', '64G 256G', '星光色 蓝色 紫色 深空灰色', 'iPad Air 第5代, iPad Air 第4代'],
      ['iPad系列', '64G 256G', '银色 蓝色 粉色 黄色', 'iPad 第10代, iPad 第9代, iPad mini 第6代'],
    ],
    华为: [['MatePad系列', '8G+128G 12G+256G', '曜金黑 晶钻白', 'MatePad Pro 13.2, MatePad 11.5']],
    小米: [['', '8G+128G 8G+256G', '黑色 蓝色 金色', '小米平板6 Pro, 小米平板6']],
  },
  笔记本: {
    苹果: [
      ['MacBook Pro系列', '16G+512G 18G+512G 36G+1T', '银色 深空灰色 深空黑色', 'MacBook Pro 14英寸 M3 Pro, MacBook Pro 14英寸 M1 Pro'],
      ['MacBook Air系列', '8G+256G 8G+512G 16G+512G', '银色 星光色 午夜色 深空灰色', 'MacBook Air 13英寸 M2, MacBook Air 13英寸 M1'],
    ],
    联想: [['', '16G+512G 16G+1T 32G+1T', '银色 灰色', '拯救者 Y7000P 2023, 小新 Pro 16 2023, ThinkPad X1 Carbon']],
    华为: [['', '16G+512G 16G+1T', '深空灰 皓月银', 'MateBook 14, MateBook D 16']],
  },
  手表: {
    苹果: [['Apple Watch系列', '', '午夜色 星光色 银色 红色', 'Apple Watch Ultra 2, Apple Watch Series 9 45mm, Apple Watch SE 44mm']],
    华为: [['', '', '曜石黑 山茶棕', 'WATCH GT 4, WATCH 4 Pro']],
  },
  耳机: {
    苹果: [['AirPods系列', '', '白色', 'AirPods Pro 2, AirPods 3, AirPods Max']],
    华为: [['', '', '陶瓷白 冰霜银', 'FreeBuds Pro 3, FreeBuds 5i']],
  },
}

/**
 * Object keys that aren't whole numbers keep the order they were written in, which is what makes
 * the ids stable: 手机 is 1, 平板 2, and 耳机 5. The co-selling samples ask for categories 1 and 2 by
 * number, so these two must keep their places.
 */
export const categories: CatalogueCategory[] = Object.keys(catalogue)
  .map((zvCategoryName, at) => ({ zvCategoryId: at + 1, zvCategoryName }))

/** A maker has a brand of its own in every category. */
export const brands: (CatalogueBrand & CatalogueCategory)[] = categories
  .flatMap(category => Object.keys(catalogue[category.zvCategoryName]).map(zvBrandName => ({ ...category, zvBrandName })))
  .map((brand, at) => ({ ...brand, zvBrandId: at + 1 }))

/**
 * The names of the models ride along only until `models` unfolds them; sizes and colours stay with
 * the series.
 */
interface Series extends CatalogueSeries, CatalogueBrand, CatalogueCategory {
  memory: string[]
  color: string[]
  names: string[]
}

/**
 * An empty `memory` needs its own case, because splitting an empty string gives one empty size
 * instead of none. Models are parted by a comma and a space, since their names contain spaces. Ids
 * run on across brands: the ten series of 苹果 phones take 1 to 10, so Mate系列 of 华为 is 11.
 */
export const series: Series[] = brands
  .flatMap(brand => catalogue[brand.zvCategoryName][brand.zvBrandName].map(([zvSeriesName, memory, color, models]) =>
    ({ ...brand, zvSeriesName, memory: memory ? memory.split(' ') : [], color: color.split(' '), names: models.split(', ') })))
  .map((row, at) => ({ ...row, zvSeriesId: at + 1 }))

/**
 * The lists are taken off before the rest of the series is copied into each model. The count runs
 * through the whole catalogue: 23 iPhones come first, so Mate 60 Pro+ is 24, and one more iPhone
 * would make it 25 and shift all that follow.
 */
export const models: (CatalogueModel & CatalogueCategory & CatalogueSeries)[] = series
  .flatMap(({ memory, color, names, ...row }) => names.map(zvProductName => ({ ...row, zvProductName })))
  .map((model, at) => ({ ...model, zvProductId: at + 1 }))

/**
 * From the best condition to the worst, so 95新 comes before 9新.
 */
export const finenessNames = ['充新', '99新', '95新', '9新', '85新', '8新', '7新']
export const buyChannels = ['国行', '港版', '美版', '日版', '韩版', '国行官换']
