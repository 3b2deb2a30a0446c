import type { RegionNode } from '@/records/channels'

/** From the province down. */
type Path = readonly RegionNode[]

interface Name {
  name: string
  short: boolean
  path: Path
}

/** "广东" for "广东省", "恩施" for "恩施土家族苗族自治州". */
const ending = /(?:特别行政区|(?:壮族|回族|维吾尔)?自治区|地区|(?:(?:朝鲜|土家|[苗藏羌彝侗壮傣白回]|布依|哈尼|景颇|傈僳|蒙古|哈萨克|柯尔克孜)族?)+自治州|新区|街道|[省市盟区县旗镇])$/

/** How people write the places, under their first two characters. */
function namesOf(regions: readonly RegionNode[]) {
  const names = new Map<string, Name[]>()

  function add(name: string, short: boolean, path: Path) {
    const beginning = name.slice(0, 2)
    if (beginning.length === 2)
      names.set(beginning, [...names.get(beginning) ?? [], { name, short, path }])
  }

  function visit(nodes: readonly RegionNode[], above: Path) {
    for (const node of nodes) {
      const path = [...above, node]
      const { fullname, children = [] } = node
      const short = fullname.replace(ending, '')
      add(fullname, false, path)
      if (fullname.endsWith('自治州'))
        add(`${short}州`, false, path)
      // "青岛市南京路" is not in "市南区".
      if (short !== fullname && !short.startsWith('市'))
        add(short, true, path)
      visit(children, path)
    }
  }
  visit(regions, [])
  return names
}

/** "海南路", "福田中路", "东方市场", "深圳市民中心". */
const isOfAnotherName = ({ name, short }: Name, rest: string) =>
  short ? /^[东南西北中]?(?:路|大?街(?!道)|大道|巷)/.test(rest) : name.endsWith('市') && /^(?:场|民中心)/.test(rest)

/** There are thousands, and a text may be read at every key. */
const known = new WeakMap<readonly RegionNode[], ReturnType<typeof namesOf>>()

interface Found {
  path: Path
  /** Of the names, in the text. */
  start: number
  end: number
}

/** Finds where a text names a province, a city and a district, in full or as people shorten them. */
export function findRegion(text: string, regions: readonly RegionNode[]): Found {
  const names = known.get(regions) ?? namesOf(regions)
  known.set(regions, names)

  /** All ways to read the names that follow each other from `at` on. */
  function read(start: number, at = start, above: Path = [], inFull = true): Found[] {
    const startsWord = at === 0 || text[at - 1] === ' '
    return (names.get(text.slice(at, at + 2)) ?? []).flatMap((name) => {
      const { short, path } = name
      const rest = text.slice(at + name.name.length)
      const goesOn = path.length > above.length && above.every((node, level) => node === path[level])
      if (!goesOn || !text.startsWith(name.name, at) || isOfAnotherName(name, rest))
        return []
      const end = text.length - rest.replace(/^[\s/-]+/, '').length

      if (path.length < 3) {
        return [
          ...inFull && !short ? [{ path, start, end }] : [],
          ...!short || above.length || startsWord ? read(start, end, path, inFull && !short) : [],
        ]
      }
      const { fullname } = path[2]!
      if (!short)
        return above.length || (startsWord && /..[市区县旗]$/.test(fullname)) ? [{ path, start, end }] : []
      // Between a province and a short name only the city above another one is left out: "江苏昆山".
      if (above.length < 2 && !(above.length && fullname.endsWith('市')))
        return []
      // It may belong to what follows, as in "天河城", and stays there.
      return [{ path, start, end: /^(?:$|[\s/-])/.test(rest) ? end : at }]
    })
  }

  let best: Found = { path: [], start: text.length, end: text.length }
  for (let start = 0; start < text.length && best.path.length < 3; start++) {
    const found = read(start)
    for (let depth = 3; depth > best.path.length; depth--) {
      const ways = found.filter(({ path }) => path.length === depth).filter(({ end }, _, all) => all.every(other => other.end <= end))
      // Districts in two cities may have one name.
      if (ways.length && ways.every(({ path }) => path.at(-2) === ways[0]!.path.at(-2)))
        best = ways[0]!
    }
  }
  // A city without districts is the only one of itself.
  const [only, ...others] = best.path.length === 2 ? best.path[1]!.children ?? [] : []
  return only && !others.length ? { ...best, path: [...best.path, only] } : best
}
