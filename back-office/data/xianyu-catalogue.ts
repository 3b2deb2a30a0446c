/*
 * Makes up a catalogue of brands, models and property values with ids of its own, and finds a
 * machine's product in it. Brands and models from our `models` come first and are filled up with
 * generated names. The lists for choosing a brand and a model and the result of matchOf are all
 * read from the one `catalogue`, so their ids agree. Ids are counted from places in the lists: an
 * entry added in the middle moves the ids of those behind it.
 */
import type { Id } from '@/records/reply'
import type { XianyuCourierCompany, XianyuProductMatch, XianyuProperty, XianyuPropertyGroup, XianyuPropertyValue } from '@/records/xianyu'
import { sameId } from '@/utils/common/ids'
import { models } from './catalogue'

/** Xianyu's own catalogue, which is larger than ours and calls some things otherwise. */
const values = (first: number, names: string[]): XianyuPropertyValue[] => names.map((valueName, at) => ({ valueId: first + at, valueName }))

const sizes = [16, 32, 64, 128, 256, 512]
/**
 * A size is paired with a RAM only if it is at least eight times as large: 12 asks for 96 or more
 * and gets 128, 256 and 512, while 18 asks for 144 and gets 256 and 512.
 */
const together = [4, 6, 8, 12, 16, 18, 24].flatMap(ram => [64, 128, 256, 512].filter(size => size >= ram * 8).map(size => `${ram}GB+${size}GB`))

/**
 * Each group starts 100 ids after the one before, so a group has room for 100 values before its
 * ids meet the next.
 */
export const propertyGroups: XianyuPropertyGroup[] = [
  { key: 'memory', label: '存储容量', valueVOList: values(1001, [...sizes.map(size => `${size}GB`), '1TB', '2TB', ...together, '16GB+1TB', '24GB+1TB', '32GB+1TB', '36GB+1TB', '其他']) },
  { key: 'version', label: '版本', valueVOList: values(1101, ['中国大陆版', '港版', '港澳台版', '美版', '官换机', '资源机', '其他版本']) },
  { key: 'fineness', label: '成色', valueVOList: values(1201, ['全新', '几乎全新', '轻微使用痕迹', '明显使用痕迹', '严重使用痕迹', '功能机况不良']) },
  {
    key: 'repair',
    label: '拆修和功能',
    valueVOList: values(1301, '无任何维修 屏幕维修 电池更换 主板维修 后盖更换 边框更换 摄像头维修 扬声器维修 听筒维修 充电口维修 按键维修 指纹异常 面容异常 触摸异常 屏幕老化 屏幕亮点 通话异常 WiFi异常 蓝牙异常 定位异常 振动异常 进水 扩容 有锁'.split(' ')),
  },
]

/**
 * Both ends count: from 6 to 7 with the kinds '' and ' Pro' gives four names, 6, 6 Pro, 7 and 7
 * Pro.
 */
const generations = (series: string, from: number, to: number, kinds: string[]) =>
  Array.from({ length: to - from + 1 }, (_, at) => kinds.map(kind => `${series}${from + at}${kind}`)).flat()

/**
 * The keys have to equal the brand names in `models` or `others`. A brand without an entry gets
 * generations 1 to 12 instead, each plain and as Pro.
 */
const older: Record<string, string[]> = {
  苹果: [...'4,4s,5,5s,5c,6,6 Plus,6s,6s Plus,7,7 Plus,8,8 Plus,X,XR,XS,XS Max,SE,SE2,SE3'.split(',').map(name => `iPhone ${name}`), ...generations('iPad 第', 5, 8, ['代'])],
  华为: [...generations('Mate ', 7, 40, ['', ' Pro']), ...generations('P', 6, 50, ['', ' Pro']), ...generations('畅享 ', 5, 70, [''])],
  小米: [...generations('小米', 1, 12, ['', ' Pro']), ...generations('Redmi Note ', 1, 12, ['', ' Pro']), ...generations('Redmi K', 20, 60, ['', ' Pro'])],
  OPPO: [...generations('R', 7, 17, ['', 's', ' Plus']), ...generations('Reno', 2, 10, ['', ' Pro']), ...generations('A', 51, 99, [''])],
  vivo: [...generations('X', 20, 80, ['', ' Pro']), ...generations('Y', 30, 99, [''])],
  荣耀: [...generations('荣耀', 6, 100, ['']), ...generations('荣耀X', 10, 50, [''])],
  三星: [...generations('Galaxy S', 7, 23, ['', '+', ' Ultra']), ...generations('Galaxy Note', 3, 20, [''])],
}

/**
 * These are appended after our own brands without a check for repeats, so a brand that `models`
 * already has doesn't belong here.
 */
const others = '一加 realme 红米 iQOO 魅族 努比亚 红魔 中兴 联想 摩托罗拉 诺基亚 索尼 黑莓 HTC LG 谷歌 锤子 360 金立 酷派 海信 TCL 美图 乐视 夏普 飞利浦 天语 朵唯 小辣椒 8848 传音 多亲 纽曼 守护宝 长虹 康佳 创维 华硕 宏碁 微软 惠普 戴尔 外星人 神舟 机械革命 步步高 小天才 读书郎 科大讯飞 文石'.split(' ')

/** It has no such model. */
const unknown = 'Find X7'

/**
 * Each brand has 500 model ids to itself: the first counts from 10000, the second from 10500. The
 * Set drops a generated name that our own models already brought. `unknown` is left out on
 * purpose, so that there is a product for which matchOf finds nothing.
 */
const catalogue = [...new Set(models.map(({ zvBrandName }) => zvBrandName)), ...others].map((brand, at) => ({
  brand: { valueId: 2001 + at, valueName: brand, subValueId: `M${2001 + at}` },
  models: values(10_000 + at * 500, [
    ...new Set(models.filter(({ zvBrandName, zvProductName }) => zvBrandName === brand && zvProductName !== unknown).map(({ zvProductName }) => zvProductName)),
    ...older[brand] ?? generations(`${brand} `, 1, 12, ['', ' Pro']),
  ]),
}))

const brandProperty = { propertyId: 20, propertyName: '品牌' }
const modelProperty = { propertyId: 21, propertyName: '型号' }

export const xianyuBrands: XianyuProperty = { ...brandProperty, valueVOList: catalogue.map(({ brand }) => brand) }

/**
 * An id that no brand has gives an empty list, not an error.
 */
export const xianyuModels = (subValueId: Id): XianyuProperty =>
  ({ ...modelProperty, valueVOList: catalogue.find(({ brand }) => sameId(brand.subValueId, subValueId))?.models ?? [] })

/**
 * Goes from our product id to our names, and from these to the entries here. The names have to be
 * equal to the letter. If the product, its brand or its model isn't found, the result is {}, so
 * callers must expect each field to be missing.
 */
export function matchOf(productId: Id | null | undefined): XianyuProductMatch {
  const model = models.find(({ zvProductId }) => sameId(zvProductId, productId))
  const entry = catalogue.find(({ brand }) => brand.valueName === model?.zvBrandName)
  const match = entry?.models.find(({ valueName }) => valueName === model?.zvProductName)
  if (!entry || !match)
    return {}
  return {
    thirdBrandId: entry.brand.valueId,
    thirdBrandName: entry.brand.valueName,
    thirdProductId: match.valueId,
    thirdProductName: match.valueName,
    thirdBrandPropertyId: brandProperty.propertyId,
    thirdBrandPropertyName: brandProperty.propertyName,
    thirdProductPropertyId: modelProperty.propertyId,
    thirdProductPropertyName: modelProperty.propertyName,
  }
}

/** 百世 is missing, and 极兔 goes by the code of its forerunner. */
export const courierCompanies: XianyuCourierCompany[] = Object.entries({
  shunfeng: '顺丰速运',
  jd: '京东快递',
  shentong: '申通快递',
  yuantong: '圆通速递',
  zhongtong: '中通快递',
  yunda: '韵达快递',
  htky: '极兔速递',
  post: '邮政快递包裹',
  ems: 'EMS',
}).map(([code, expressName]) => ({ code, expressName }))
