import type { RegionNode } from '@/records/company-channels'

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

const headings = /(?:收货人|收件人|寄件人|联系人|姓名|手机号码?|联系方式|(?:联系)?电话|所在地区|(?:详细|收货|收件|寄件)?地址)\s*[:：]/g
const separators = /[\s,，;；。]+/g
const mobile = /(?<!\d)(?:\+?86[-\s]?)?(1[3-9]\d)[-\s]?(\d{4})[-\s]?(\d{4})(?!\d)/
const personName = /^[\p{L}·]{1,4}$/u

/** "广东" for "广东省"; districts are always named in full. */
const shortName = (name: string) => name.replace(/(?:特别行政区|(?:壮族|回族|维吾尔)?自治区|地区|[省市盟])$/, '')

interface Found {
  nodes: RegionNode[]
  /** Of the text, behind the names. */
  rest: string
}

function begins(text: string, nodes: readonly RegionNode[], nameOf: (name: string) => string) {
  const node = nodes.find(({ fullname }) => text.startsWith(nameOf(fullname)))
  return node && { node, rest: text.slice(nameOf(node.fullname).length).trimStart() }
}

const inFull = (name: string) => name
const below = (nodes: readonly RegionNode[]) => nodes.flatMap(({ children = [] }) => children)

/** Follows the names at the text's beginning down the tree, as far as they lead. */
function follow(text: string, regions: RegionNode[], shortToo: boolean): Found {
  const province = begins(text, regions, inFull)
  // "吉林市" is a city, though "吉林" is a province.
  const alone = province ? undefined : begins(text, below(regions), inFull)
  const top = province ?? (!alone && shortToo ? begins(text, regions, shortName) : undefined)
  if (!top && !alone)
    return { nodes: [], rest: text }

  const above = top?.node ?? regions.find(({ children }) => children?.includes(alone!.node))!
  const cities = above.children ?? []
  const city = alone ?? begins(top!.rest, cities, inFull) ?? begins(top!.rest, cities, shortName)
  const rest = city?.rest ?? top!.rest
  // In "上海市浦东新区" the city isn't named again; a district of that name may stand in two cities of a province.
  const named = below(city ? [city.node] : cities).filter(({ fullname }) => rest.startsWith(fullname))
  if (named.length !== 1)
    return { nodes: city ? [above, city.node] : [above], rest }
  const [area] = named as [RegionNode]
  return { nodes: [above, cities.find(({ children }) => children?.includes(area))!, area], rest: rest.slice(area.fullname.length) }
}

/** Where in the text the region stands: what leads down furthest. */
function findRegion(text: string, regions: RegionNode[]): Found & { before: string } {
  let best = { nodes: [] as RegionNode[], rest: '', before: text }
  for (let at = 0; at < text.length; at++) {
    const found = follow(text.slice(at), regions, at === 0 || text[at - 1] === ' ')
    if (found.nodes.length > best.nodes.length)
      best = { ...found, before: text.slice(0, at) }
  }
  return best
}

/** Splits a pasted text into name, phone, region and street. Only a region that the tree has is taken. */
export function parseAddress(text: string, regions: RegionNode[]): ParsedAddress {
  let phone = ''
  const words = text
    .replace(headings, ' ')
    .replace(mobile, (_, ...parts) => {
      phone = parts.slice(0, 3).join('')
      return ' '
    })
    .replace(separators, ' ')
    .trim()

  const { nodes, before, rest } = findRegion(words, regions)
  const [first, last] = [before, rest].map(part => part.split(' ').filter(Boolean)) as [string[], string[]]
  const nameBefore = first.findIndex(word => personName.test(word))
  // The first word behind the region is the street.
  const nameBehind = nameBefore < 0 ? last.findLastIndex((word, at) => at > 0 && personName.test(word)) : -1
  const [name = ''] = nameBefore < 0 ? (nameBehind < 0 ? [] : last.splice(nameBehind, 1)) : first.splice(nameBefore, 1)

  const [province, city, area] = nodes
  return {
    name,
    phone,
    province: province?.fullname ?? '',
    city: city?.fullname ?? '',
    area: area?.fullname ?? '',
    provinceCode: province?.code ?? '',
    cityCode: city?.code ?? '',
    areaCode: area?.code ?? '',
    detail: [...first, ...last].join(' '),
  }
}
