import type { RegionNode } from '@/records/channels'
import { findRegion } from './region-names'

/** What a text says of an address. What it doesn't say is empty. */
export interface ParsedAddress {
  name: string
  phone: string
  province: string
  city: string
  area: string
  provinceCode: string
  cityCode: string
  areaCode: string
  /** The street, and whatever else remains. */
  detail: string
}

/** What stands between the parts. */
const between = /[\s,;。、()[\]【】]+/g
const startsWord = /(?<=^|[\s,;。、()[\]【】/])/.source
const endsWord = /(?=$|[\s,;。、()[\]【】/])/.source

const nameHeading = /收货人|收件人|寄件人|发货人|联系人|姓名/.source
const phoneHeading = `(?:${nameHeading}|联系)?(?:电话|手机号码?|手机|联系方式)`
const addressHeading = /(?:详细|收货|收件|寄件|发货|邮寄|联系)?地址|所在地区|[寄发]到|寄/.source
/** What people write before the parts. "手机维修部" is none: only a colon, a number or nothing follows "手机". */
const headings = new RegExp([
  `(?:${phoneHeading}|${addressHeading})\\s*:`,
  `${phoneHeading}\\s*(?=\\+?\\d)`,
  `${startsWord}(?:${phoneHeading}|收)${endsWord}`,
  `${startsWord}(?:${addressHeading})`,
  `(?:邮政编码|邮编)[\\s:]*\\d{6}`,
  // Of a list.
  `(?<=^|\\n)\\d[.、](?!\\d)`,
].join('|'), 'g')

const mobile = /[\s/-]*(?<!\d)(?:\+?86[-\s]?)?(1[3-9]\d)[-\s]?(\d{4})[-\s]?(\d{4})(?!\d)[\s/-]*/
/** With its area code, or as a word of its own; the last part is an extension. */
const landline = new RegExp(`(?<!\\d)(?:(0[12]\\d|0[3-9]\\d{2})[-\\s]?(\\d{7,8})|${startsWord}([2-9]\\d{6,7}))(?:(?:\\s*(?:转|分机)\\s*|-)(\\d{1,6}))?(?!\\d)`)

/** Most people's. */
const surnames = '王李张刘陈杨黄赵周吴徐孙马朱胡郭何林高罗郑梁谢宋唐许邓冯韩曹曾彭萧肖蔡潘田董袁于余叶蒋杜苏魏程吕丁沈任姚卢傅钟姜崔谭廖范汪陆金石戴贾韦夏邱方侯邹熊孟秦白江阎闫薛尹段雷黎史龙陶贺顾毛郝龚邵万钱严覃武莫孔汤常温康施牛樊葛邢安齐易乔伍庞颜倪庄聂章鲁岳翟殷詹申欧耿关兰焦俞柳甘祝包宁尚符舒阮柯纪梅童凌毕裴霍涂'
const person = new RegExp(`^(?!老板$)[${surnames}小老阿][\\p{L}·]{1,3}$`, 'u')
const headedName = new RegExp(`(?:${nameHeading})[\\s:]*([\\p{L}·]{1,12})${endsWord}`, 'u')
/** "…2楼B26张三13500001111". */
const attachedName = new RegExp(`(?<=[号楼层室座栋幢铺店场城厦园院\\w])([${surnames}]\\p{Script=Han}{1,2})(?=(?:\\+?86)?1[3-9]\\d{9}(?!\\d))`, 'u')

const isName = (word: string, longest: number) => word.length <= longest && /^[\p{L}·]+$/u.test(word)

/** Takes the name out of the words around the region: people put it first or last. */
function takeName(before: string[], behind: string[]): string {
  // A lone word before the region may be a shop's name; the first one behind it is the street.
  const longest = before.length === 1 && behind.length ? 12 : 4
  const places = [
    ...before.map((word, at) => ({ words: before, at, word, fits: isName(word, longest) })),
    ...behind.map((word, at) => ({ words: behind, at, word, fits: at > 0 && isName(word, 4) })).reverse(),
  ]
  const place = places.find(({ word }) => person.test(word)) ?? places.find(({ fits }) => fits)
  return place?.words.splice(place.at, 1)[0] ?? ''
}

/** Splits a pasted text into name, phone, region and street. Only a region that the tree has is taken. */
export function parseAddress(text: string, regions: RegionNode[]): ParsedAddress {
  let words = text
    // Full-width digits, letters and marks.
    .replace(/[\uFF01-\uFF5E]/g, character => String.fromCharCode(character.charCodeAt(0) - 0xFEE0))
    .replace(/\s*\((先生|女士|小姐)\)/, '$1')
    .replace(attachedName, ' $1 ')
    .replace(headings, ',')

  function takeOut(pattern: RegExp) {
    const found = pattern.exec(words)
    words = words.replace(pattern, ',')
    return found?.slice(1)
  }
  const phone = takeOut(mobile)?.join('') ?? takeOut(landline)?.filter(Boolean).join('-') ?? ''
  const headed = takeOut(headedName)?.[0]

  words = words.replace(between, ' ').trim()
  const { path: [province, city, area], start, end } = findRegion(words, regions)
  const [before, behind] = [words.slice(0, start), words.slice(end)].map(part => part.split(' ').filter(Boolean)) as [string[], string[]]
  // People write "张三收", too.
  const name = (headed ?? takeName(before, behind)).replace(/(?<=.)收$/, '')
  return {
    name,
    phone,
    province: province?.fullname ?? '',
    city: city?.fullname ?? '',
    area: area?.fullname ?? '',
    provinceCode: province?.code ?? '',
    cityCode: city?.code ?? '',
    areaCode: area?.code ?? '',
    detail: [...behind, ...before].join(' '),
  }
}
