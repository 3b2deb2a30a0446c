import type { CompanyMachine } from '@/records/company-stock'
import { reactive, ref, shallowRef } from 'vue'
import { followUntouched } from '@/composables/untouched'
import { useBusy } from '@/framework'
import { CompanyApi } from '@/service/company-request'
import { renewed } from '@/service/failure'

/** The drawer in which a machine gets its prices before it goes on sale. Meanwhile a colleague may have priced it, or spent on it. */
export function useSalePrices<Prices extends object>(machine: CompanyMachine, pricesOf: (machine: CompanyMachine) => Prices) {
  const show = ref(false)
  const current = shallowRef(machine)
  const typed = reactive(pricesOf(machine)) as Prices
  const untouched = followUntouched(() => typed)
  untouched.note()
  const { loading: isOpening, busy } = useBusy()

  /** Prices that the user left alone become what they are by now. */
  async function renew() {
    current.value = await renewed(CompanyApi.selectStockDetail(machine.orderId), current.value)
    untouched.refill(() => Object.assign(typed, pricesOf(current.value)))
  }

  return {
    show,
    /** The machine as it was last told. */
    current,
    typed,
    /** Nothing goes out yet. */
    isOpening,
    renew,
    /** It opens at once: a second tap on what leads here must not meet "确认发布". */
    begin() {
      show.value = true
      return busy(renew)
    },
  }
}
