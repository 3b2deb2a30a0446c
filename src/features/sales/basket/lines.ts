import type { BasketKind } from './basket'
import type { Accessory } from '@/records/accessories'
import type { OutboundAccessoryLine, OutboundMachineLine } from '@/records/baskets'
import { computed, onScopeDispose, ref, toRaw } from 'vue'
import { findGone } from '@/features/stock/gone'
import { Reported, toast } from '@/framework'
import { confirmRepeat, sendNoted } from '@/service/saves'
import { useOutboundBasket } from '@/store/modules/baskets'
import { holdsId } from '@/utils/common/ids'
import { accessoryLine } from './basket'

/** What is in the basket. It waits on the phone until it is sold, and so does the memory of a sale that nobody has answered. */
export function useBasketLines(kind: BasketKind, added?: Accessory) {
  const basket = useOutboundBasket()
  const kept = 'machineList' in basket.dataList ? structuredClone(toRaw(basket.dataList)) : undefined
  const machines = ref<OutboundMachineLine[]>(kept?.machineList ?? [])
  const accessories = ref<OutboundAccessoryLine[]>(!kind.accessories ? [] : added ? [accessoryLine(added)] : kept?.accessoryList ?? [])
  const sent = ref(kept?.sent)
  const draft = computed(() => ({ machineList: machines.value, accessoryList: accessories.value, sent: sent.value }))
  const isEmpty = computed(() => !machines.value.length && !accessories.value.length)

  const isSold = ref(false)
  /** What comes late must not take the place of what the next visit keeps. */
  let isGone = false
  onScopeDispose(() => isGone = true)

  let stored = kind.accessories ? '' : JSON.stringify(draft.value)

  /** Accessories that only the other screen shows stay until something changes here. */
  async function store() {
    const now = JSON.stringify(draft.value)
    if (isGone || isSold.value || now === stored)
      return
    stored = now
    await basket.setDataList(JSON.parse(now))
  }

  const wasSent = () => machines.value.some(({ machineId }) => holdsId(sent.value?.machineIds ?? [], machineId))
    || accessories.value.some(({ id }) => holdsId(sent.value?.accessoryIds ?? [], id))

  /** The user is asked before what may have been sold goes out again, on whichever visit. */
  async function sell<Reply>(send: () => Promise<Reply>): Promise<Reply> {
    const asked = machines.value.length
    if (wasSent())
      await confirmRepeat()
    // Machines that turn out to be sold meanwhile may have taken the accessories along.
    if (machines.value.length < asked)
      throw new Reported('Machines have left the basket')
    const earlier = sent.value
    const note = (now: typeof earlier) => {
      sent.value = now
      return store()
    }
    return sendNoted({
      note: () => note({ machineIds: machines.value.map(({ machineId }) => machineId), accessoryIds: accessories.value.map(({ id }) => id) }),
      takeBack: () => note(earlier),
    }, send)
  }

  /**
   * Takes out the machines of a sale without an answer once none is in stock any more. They may have been sold another way:
   * its accessories stay, and so does the memory that they were sent.
   */
  async function settle() {
    const sale = sent.value
    if (!sale?.machineIds.length)
      return
    const gone = await findGone(sale.machineIds.map(machineId => ({ machineId })))
    if (gone.length < sale.machineIds.length || sent.value !== sale)
      return
    machines.value = machines.value.filter(({ machineId }) => !holdsId(sale.machineIds, machineId))
    sent.value = { ...sale, machineIds: [] }
    store()
    toast('上次出库的机器已不在库存，一起出库的内容请查看“出库明细”')
  }

  return {
    machines,
    accessories,
    draft,
    isSold,
    isEmpty,
    store,
    sell,
    settle,
    empty() {
      isSold.value = true
      basket.cleanDataList()
    },
  }
}
