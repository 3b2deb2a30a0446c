import type { RegionNode } from '@/records/channels'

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

/** What people write before the parts; without a colon only where the part itself follows. */
const headings = /(?:收货人|收件人|寄件人|联系人|姓名|手机号码?|手机|联系方式|(?:联系)?电话|所在地区|(?:详细|收货|收件|寄件)?地址)(?:\s*[:：]|(?=\s*\+?\d))|(?<=^|[\s,，;；。/])地址/g
const separators = /[\s,，;；。、()（）[\]【】]+/g
const mobile = /[\s/-]*(?<!\d)(?:\+?86[-\s]?)?(1[3-9]\d)[-\s]?(\d{4})[-\s]?(\d{4})(?!\d)[\s/-]*/
const personName = /^[\p{L}·]{1,4}$/u

/** "广东" for "广东省"; districts are always named in full. */
const shortName = (name: string) => name.replace(/(?:特别行政区|(?:壮族|回族|维吾尔)?自治区|地区|[省市盟])$/, '')
const inFull = (name: string) => name

interface Found {
  nodes: RegionNode[]
  /** Of the text, behind the names. */
  rest: string
}

const below = (nodes: readonly RegionNode[]) => nodes.flatMap(({ children = [] }) => children)

function begins(text: string, nodes: readonly RegionNode[], nameOf: (name: string) => string) {
  const node = nodes.find(({ fullname }) => text.startsWith(nameOf(fullname)))
  return node && { node, rest: text.slice(nameOf(node.fullname).length).replace(/^[\s/-]+/, '') }
}

/** Goes on from a province, or from one of its cities, as far as the text names what is under it. */
function descend(province: RegionNode, text: string, given?: RegionNode): Found {
  const cities = province.children ?? []
  const city = given ? { node: given, rest: text } : begins(text, cities, inFull) ?? begins(text, cities, shortName)
  const rest = city?.rest ?? text
  // In "上海市浦东新区" the city isn't named again; a district of that name may stand in two cities of a province.
  const [area, another] = below(city ? [city.node] : cities).filter(({ fullname }) => rest.startsWith(fullname))
  if (!area || another)
    return { nodes: city ? [province, city.node] : [province], rest }
  return { nodes: [province, cities.find(({ children }) => children?.includes(area))!, area], rest: rest.slice(area.fullname.length) }
}

const deepest = <Way extends Found>(ways: Way[]) => ways.reduce((best, way) => way.nodes.length > best.nodes.length ? way : best)

/** Follows the names at the text's beginning. "海南路" is no province: short names count only for a whole region. */
function follow(text: string, regions: RegionNode[], shortToo: boolean): Found {
  const ways: Found[] = [{ nodes: [], rest: text }]
  for (const nameOf of shortToo ? [inFull, shortName] : [inFull]) {
    const province = begins(text, regions, nameOf)
    const city = begins(text, below(regions), nameOf)
    const found = [
      ...province ? [descend(province.node, province.rest)] : [],
      ...city ? [descend(regions.find(({ children }) => children?.includes(city.node))!, city.rest, city.node)] : [],
    ]
    ways.push(...found.filter(({ nodes }) => nameOf === inFull || nodes.length === 3))
  }
  return deepest(ways)
}

/** Where in the text the region stands: what leads down furthest. */
const findRegion = (text: string, regions: RegionNode[]): Found & { before: string } => deepest([
  { nodes: [], rest: '', before: text },
  ...Array.from({ length: text.length }, (_, at) =>
    ({ ...follow(text.slice(at), regions, at === 0 || text[at - 1] === ' '), before: text.slice(0, at) })),
])

/** Takes the name out of the words: the first one before the region, else the last one behind it, where the street comes first. */
function takeName(before: string[], behind: string[]): string {
  const first = before.findIndex(word => personName.test(word))
  if (first >= 0)
    return before.splice(first, 1)[0]!
  const last = behind.findLastIndex((word, at) => at > 0 && personName.test(word))
  return last >= 0 ? behind.splice(last, 1)[0]! : ''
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
  // People write "张三收", too.
  const name = takeName(first, last).replace(/(?<=.)收$/, '')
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
