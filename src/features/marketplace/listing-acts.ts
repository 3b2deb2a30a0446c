import type { MarketplaceEdition, OwnListing } from './listings'
import { modal, toast, useBusy, useScreen } from '@/framework'

export type OwnListingAct = 'takeDown' | 'edit' | 'remove' | 'publish'

export const actTexts: Record<OwnListingAct, string> = { takeDown: '下架', edit: '编辑', remove: '删除', publish: '发布' }

const questions = {
  takeDown: '确认下架该机器？下架后，可在【已下架】查看',
  publish: '确认重新发布该机器？',
  remove: '确认删除该机器？',
}

/** On its card. What has failed can be mended wherever the machine is. */
export function cardActs({ state, isGone }: OwnListing): OwnListingAct[] {
  if (state === 1)
    return ['takeDown', 'edit']
  return state === 4 || (state === 2 && isGone) ? ['remove'] : ['remove', 'edit', 'publish']
}

/** On its page. */
export function pageActs({ state, isGone }: OwnListing): OwnListingAct[] {
  if (state === 1)
    return ['edit', 'takeDown', ...isGone ? ['remove' as const] : []]
  if (state === 4 || isGone)
    return ['remove']
  return state ? ['remove', 'edit', 'publish'] : []
}

interface Afterwards {
  /** Also after a refusal: a colleague may have been faster. */
  refresh: () => unknown
  removed?: () => unknown
}

/** What an owner does with a listing: asks, saves, tells. */
export function useListingActs(edition: MarketplaceEdition, { refresh, removed }: Afterwards) {
  const { follow } = useScreen()
  const { loading, busy } = useBusy()

  async function act(act: OwnListingAct, listing: OwnListing) {
    if (act === 'edit')
      return follow(edition.machineScreen(listing.machineId))
    if (!await modal({ content: questions[act], confirmText: '确认', danger: act !== 'publish' }))
      return
    try {
      await busy(() => edition[act](listing))
    }
    catch (error) {
      refresh()
      throw error
    }
    if (act === 'remove' && removed)
      return removed()
    toast(`${actTexts[act]}成功`)
    refresh()
  }

  return { loading, act }
}
