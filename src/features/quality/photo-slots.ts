import type { Rule } from '@/framework'
import type { PhotoSlot, QualityReportForm } from '@/records/quality'
import type { Id } from '@/records/reply'
import { sameId } from '@/utils/common/ids'

const messages = { uploading: '上传中', success: '上传完成', error: '上传失败' }

/** What a slot says of its photo. */
export const photoState = (status: keyof typeof messages) => ({ status, message: messages[status] })

export const isFilled = ({ imgUrl, status }: PhotoSlot) => Boolean(imgUrl) && status === 'success'

/**
 * Lays photos into the slots of a category. One that knows its view goes there and nowhere else;
 * the others take the free slots in order, and an empty address keeps its place among them.
 */
export function fillSlots(slots: readonly PhotoSlot[], photos: readonly { imgUrl: string, viewType?: Id | null }[]): PhotoSlot[] {
  const loose = photos.filter(({ viewType }) => (viewType ?? '') === '')
  return slots.map((slot) => {
    const { imgUrl } = photos.find(({ viewType }) => sameId(viewType, slot.viewType)) ?? loose.shift() ?? {}
    return imgUrl ? { ...slot, imgUrl, ...photoState('success') } : { ...slot }
  })
}

/** The photos of a machine without a report: one whose view has no slot, or is taken, fills a free one, too. */
export function placePhotos(slots: readonly PhotoSlot[], photos: Parameters<typeof fillSlots>[1]) {
  const placed = new Set(slots.map(slot => photos.find(({ viewType }) => sameId(viewType, slot.viewType))))
  return fillSlots(slots, photos.map(photo => placed.has(photo) ? photo : { imgUrl: photo.imgUrl }))
}

export const photoRules: Record<'some' | 'sent', Rule<QualityReportForm>> = {
  some: [({ realshotFile }) => realshotFile.some(isFilled), '请上传至少一张实拍图', 'realshotFile'],
  sent: [({ realshotFile }) => realshotFile.every(({ status }) => status !== 'uploading'), '请等待图片上传完成', 'realshotFile'],
}
