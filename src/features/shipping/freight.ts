import type { Booking } from './booking'
import type { Amount } from '@/records/money'
import { ref, watch } from 'vue'
import { freightOf } from './booking'
import { getPvkFreightEstimate } from './requests'

/** What a booking will cost, asked for once it is complete and the user pauses. A price belongs to what it was asked for. */
export function useFreight(booking: Booking, isShown: () => boolean) {
  /** 0 until it is known. */
  const price = ref<Amount>(0)
  const failed = ref(false)
  const again = ref(0)

  watch([() => isShown() && JSON.stringify([booking.pickup?.date.date, booking.pickup?.label, freightOf(booking)]), again], (_, __, onCleanup) => {
    price.value = 0
    failed.value = false
    const parcel = isShown() && freightOf(booking)
    if (!parcel)
      return
    let isCurrent = true
    const pause = setTimeout(async () => {
      const reply = await getPvkFreightEstimate(parcel).catch(() => undefined)
      if (!isCurrent)
        return
      price.value = reply?.data.price ?? 0
      failed.value = !reply
    }, 500)
    onCleanup(() => {
      isCurrent = false
      clearTimeout(pause)
    })
  })

  return { price, failed, retry: () => again.value++ }
}
