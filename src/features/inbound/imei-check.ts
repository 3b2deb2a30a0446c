import type { Id } from '@/records/reply'
import { modal, useScreen } from '@/framework'
import { feedback } from '@/framework/feedback'
import { RequestFailure } from '@/service/failure'
import { StoreApi } from '@/service/store-request'

/** A lost connection, an ended session and the like say nothing about the IMEI. */
const refusesImei = (error: unknown) => error instanceof RequestFailure && error.refused && !error.forbidden

/**
 * Rejects when a machine can't be booked in under this IMEI; the user has been told why.
 * `machineId` is the machine that may have it already.
 */
export function useImeiCheck() {
  const { open } = useScreen()

  async function offerSearch(searchValue: string) {
    // It would cover the dialog, which says the same.
    feedback.toast = undefined
    const wanted = await modal({
      title: '重复入库',
      content: '该IMEI已在库存中\n请在库存中查询或修改IMEI',
      confirmText: '在库存中查看',
    })
    if (wanted)
      open('/pages-store/library/search/index', { searchValue })
  }

  return async (imei: string, machineId?: Id) => {
    if (!imei)
      return
    try {
      await StoreApi.checkStockImei({ imei, machineId })
    }
    catch (error) {
      if (refusesImei(error))
        offerSearch(imei)
      throw error
    }
  }
}
