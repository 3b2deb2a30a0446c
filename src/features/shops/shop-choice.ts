import type { Id } from '@/records/reply'
import type { BranchShop } from '@/records/shops'
import { StoreApi } from '@/service/store-request'
import { sameId } from '@/utils/common/ids'

/** The branch that a screen is about; the back office remembers it for the user. */
export function useShopChoice(setting: 'inventoryShopId' | 'statisticsShopId' | 'sellShopId') {
  const shops = ref<BranchShop[]>([])
  const chosen = ref<BranchShop>()
  let known: Promise<void> | undefined

  async function load() {
    const [{ data }, { data: saved }] = await Promise.all([StoreApi.getUserShopList(), StoreApi.getSettingData()])
    shops.value = data ?? []
    chosen.value = shops.value.find(({ id }) => sameId(id, saved?.[setting])) ?? shops.value.find(({ ownerShop }) => ownerShop)
  }

  /** Lets `ready` load the branches again. */
  const forget = () => known = undefined

  return {
    get shops() { return shops.value },
    get chosen() { return chosen.value },
    forget,
    /** Answers the chosen branch's id, empty for all branches, once the branches are known. */
    async ready(): Promise<Id> {
      try {
        await (known ??= load())
      }
      catch (error) {
        forget()
        throw error
      }
      return chosen.value?.id ?? ''
    },
    choose(shop: BranchShop) {
      chosen.value = shop
      StoreApi.updateSetting({ [setting]: shop.id || -1 })
    },
  }
}

export type ShopChoice = ReturnType<typeof useShopChoice>
