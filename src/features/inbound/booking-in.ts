import type { InboundForm } from './form'
import { showInStock } from '@/features/stock/arrival'
import { modal, passes, useBusy, useScreen, wait } from '@/framework'
import { useImeiCheck } from './imei-check'
import { mediaRule } from './rules'

type Checked = Pick<InboundForm, 'kind' | 'shopId' | 'imeiNoFirst' | 'publishing' | 'retailAmount' | 'wholesaleAmount' | 'media'>

/** The steps from a form that keeps its rules to a machine in stock. `save` comes last, and once. */
export function useBookingIn() {
  const { leave } = useScreen()
  const { loading: booking, busy } = useBusy()
  const checkImei = useImeiCheck()

  async function steps(form: Checked, save: () => Promise<unknown>) {
    let stopWaiting = wait('正在处理')
    try {
      await checkImei(form.imeiNoFirst)
      if (form.publishing.miniShop && !(form.retailAmount && form.wholesaleAmount)) {
        // The indicator would lie above the question.
        stopWaiting()
        const goesOn = await modal({ content: '未填写零售价或同行价，是否继续？', confirmText: '确认入库' })
        if (!goesOn)
          return
        // What is typed from here on would not be saved.
        stopWaiting = wait('正在处理')
      }
      if (!passes([mediaRule], form))
        return
      await save()
    }
    finally {
      stopWaiting()
    }
    leave({ toast: '入库成功', after: 1500, switchTab: '/pages/library/index/index', before: () => showInStock(form) })
  }

  return async (form: Checked, save: () => Promise<unknown>) => {
    if (!booking.value)
      await busy(() => steps(form, save))
  }
}
