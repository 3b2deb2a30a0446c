import type { InboundForm } from './form'
import type { MediaEntry } from '@/records/media'
import type { AttachedReport } from '@/records/quality'
import { passes, toast, useScreen } from '@/framework'
import { reportWithPhotos, storeFactsInReport } from './form'
import { mediaRule } from './rules'

declare module '@/framework/channel' {
  interface ChannelEvents {
    /** The report page answers by it. */
    addQualityDataEvent: [report: AttachedReport]
  }
}

/** Leads to the report of a machine that is being booked in; its photos then take the place of those in the form. */
export function useQualityReport(form: InboundForm) {
  const { open } = useScreen()

  function attach(report: AttachedReport) {
    const photos = report.imgList.map(({ imgUrl, viewType }): MediaEntry =>
      ({ url: imgUrl, thumb: imgUrl, type: 'image', status: 'success', viewType }))
    form.media = [...photos, ...form.media.filter(({ type }) => type === 'video')]
    form.report = report
  }

  /** `besides` is what else the form says of the machine. */
  return async (besides: object = {}) => {
    const { model, media } = form
    if (!model.productId)
      return toast('该型号未与Zelvo库匹配成功，请重新选择型号')
    const realshotFile = media.filter(({ type }) => type !== 'video')
    if (!passes([mediaRule], { media: realshotFile }))
      return
    const params = {
      ...reportWithPhotos(form),
      ...besides,
      ...storeFactsInReport(form),
      realshotFile,
    }
    const reportPage = await open('/pages-store/start/quality/index', { params })
    reportPage.on('addQualityDataEvent', attach)
  }
}
