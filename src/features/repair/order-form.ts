import type { Rule } from '@/framework'
import type { MediaEntry } from '@/records/media'
import type { RepairFacts, RepairOrder, RepairSummary } from '@/records/repair'

/** What the counter notes of a machine, with its photos on their way. */
export type RepairForm = RepairFacts & { fileList: MediaEntry[] }

export const photosRule: Rule<RepairForm> = [({ fileList }) => fileList.every(({ status }) => status === 'success'), '请检查图片上传状态', 'media']

/** As it is sent. */
export const withPhotos = <Form extends RepairForm>(form: Form) =>
  ({ ...form, imageLists: form.fileList.length ? form.fileList.map(({ url }) => url) : undefined })

/** What the page of a new order shows. The form knows it, too, should the answer say nothing. */
export const summaryOf = ({ channelName, phone, stayMachineStatus, repairStatus, payStatus, actualAmount }: RepairOrder, created: RepairSummary | null): Partial<RepairSummary> => ({
  orderId: created?.orderId,
  channelName: created?.channelName || channelName,
  channelPhone: created?.channelPhone || phone,
  stayMachineStatus: created?.stayMachineStatus ?? stayMachineStatus,
  repairStatus: created?.repairStatus ?? repairStatus,
  payStatus,
  actualAmount,
})
