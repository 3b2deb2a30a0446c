import type { RegionNode, ToldRegion } from '@/records/channels'

/**
 * Provinces with cities and districts. Every choice has three parts: a city without districts is the only district of itself.
 * Who has no name can't be chosen.
 */
export function toRegions(told: readonly ToldRegion[] | null | undefined, levels = 3): RegionNode[] {
  return (told ?? []).flatMap(({ code, fullname, name, children }) => {
    const region = { code: String(code), fullname: fullname || name || '' }
    if (!region.fullname)
      return []
    if (levels === 1)
      return region
    const beneath = toRegions(children, levels - 1)
    return { ...region, children: beneath.length ? beneath : toRegions([region], levels - 1) }
  })
}
