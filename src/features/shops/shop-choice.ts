import type { Id } from '@/records/reply'
import type { BranchShop } from '@/records/shops'
import { useBusy } from '@/framework'
import { storage } from '@/platform/storage'
import { StoreApi } from '@/service/store-request'
import { sameId } from '@/utils/common/ids'

/** The stock and the statistics tab ask for the branches again. */
export function tellShopsChanged() {
  storage.set('kcDataStoreUpload', true)
  storage.set('tjDataStoreUpload', true)
}

/** The branch that a screen is about; the back office remembers it for the user. */
export function useShopChoice(setting: 'inventoryShopId' | 'statisticsShopId' | 'sellShopId') {
  const shops = ref<BranchShop[]>([])
  const chosen = ref<BranchShop>()
  const failed = ref(false)
  const { loading, busy } = useBusy()
  let known: Promise<void> | undefined
  /** Goes before the remembered one, also when the branches come late or not at once. */
  let visited: Id | undefined
  const own = (wanted: Id | null | undefined) => shops.value.find(({ id, ownerShop }) => ownerShop && sameId(id, wanted))

  async function load() {
    const before = chosen.value
    const [{ data }, { data: saved }] = await Promise.all([StoreApi.getUserShopList(), StoreApi.getSettingData()])
    shops.value = data
    // The user may have chosen meanwhile.
    const wanted = chosen.value === before ? saved?.[setting] : chosen.value?.id
    // Whoever was moved to another branch has lost the saved one.
    chosen.value = own(visited) ?? own(wanted) ?? shops.value.find(({ ownerShop }) => ownerShop)
  }

  /** Lets `ready` load the branches again. */
  const forget = () => known = undefined

  return {
    get shops() { return shops.value },
    get chosen() { return chosen.value },
    get loading() { return loading.value },
    /** The branches couldn't be loaded. */
    get failed() { return failed.value },
    forget,
    /** Answers the chosen branch's id, empty for all branches, once the branches are known. */
    async ready(): Promise<Id> {
      failed.value = false
      try {
        await (known ??= busy(load))
      }
      catch (error) {
        failed.value = true
        forget()
        throw error
      }
      return chosen.value?.id ?? ''
    },
    /** Shows another of the user's branches, without remembering it. */
    visit(id: Id) {
      visited = id
      chosen.value = own(id) ?? chosen.value
    },
    choose(shop: BranchShop) {
      visited = undefined
      chosen.value = shop
      StoreApi.updateSetting({ [setting]: shop.id || -1 })
    },
  }
}

export type ShopChoice = ReturnType<typeof useShopChoice>
