import type { ProductPropertyGroup } from '@/records/catalogue'
import type { MediaEntry } from '@/records/media'
import type { ApiReply } from '@/records/reply'
import type { MachineProperties, StoreMachine } from '@/records/stock'
import { useInPlaceSave } from '@/composables/useInPlaceSave'
import { getPropertyGroups, ofPhones, usedOnly } from '@/features/inbound/property-groups'
import { propertyRules } from '@/features/inbound/rules'
import { leaveField, modal, passes, saveUnseen, toast } from '@/framework'
import { renewed } from '@/service/failure'
import { StoreApi } from '@/service/store-request'
import { sameId } from '@/utils/common/ids'
import { updateMachineImages } from './requests'

/** A machine with what can be said of its model. */
export interface CorrectableMachine {
  machine: StoreMachine
  /** Missing where only they could not be loaded. */
  groups?: ProductPropertyGroup[]
}

/** Those that `known` has already stay with it when the new ones don't come. */
export async function withGroups({ data: machine, ...reply }: ApiReply<StoreMachine>, known?: CorrectableMachine): Promise<ApiReply<CorrectableMachine>> {
  const asked = getPropertyGroups(machine.productId ?? undefined, sameId(machine.machineType, 2) ? usedOnly : [])
  const groups = await (known?.groups ? asked : asked.catch(() => undefined))
  return { ...reply, data: { machine, groups } }
}

/** By the field of their group. What a lookup has told of a machine stands in its record only. */
function propertiesOf({ machine, groups = [] }: CorrectableMachine) {
  const rows = new Map((machine.machinePropertyList ?? []).map(({ propertyKey, propertyValue }) => [propertyKey, propertyValue]))
  return Object.fromEntries(groups.map(({ value: field }) => [field, String(rows.get(field) ?? machine[field as keyof MachineProperties] ?? '')]))
}

/** An entry without an address is still on its way, or has failed. */
const addressesOf = (media: MediaEntry[]) => media.map(({ url, thumb }) => url || thumb).join('\n')

/**
 * The properties and photos of a machine, saved as soon as they are changed. Its record may come anew at any time:
 * what has been edited and is not saved yet stays, and the rest follows the record.
 */
export function useCorrections(record: () => CorrectableMachine | undefined, refresh: () => unknown) {
  const properties = ref<Record<string, string>>({})
  /** The same, without what is still being typed. */
  const settled: Record<string, string> = {}
  let knownProperties: Record<string, string> = {}
  const media = ref<MediaEntry[]>([])
  let knownMedia = ''

  function follow(now: CorrectableMachine) {
    const stored = propertiesOf(now)
    for (const [field, value] of Object.entries(stored)) {
      if (settled[field] !== knownProperties[field])
        continue
      if (properties.value[field] === settled[field])
        properties.value[field] = value
      settled[field] = value
    }
    knownProperties = stored
  }

  watch(record, (now) => {
    follow(now!)

    const imageList = now!.machine.imageList ?? []
    const isEdited = addressesOf(media.value) !== knownMedia
    knownMedia = addressesOf(imageList)
    // The same ones stay as they are drawn: the user may have one in hand.
    if (!isEdited && addressesOf(media.value) !== knownMedia)
      media.value = imageList.map(image => ({ ...image, thumb: image.url, status: 'success' }))
  })

  /** A change is still to be sent: nobody said what there is by now. */
  let waits = false
  const propertySaves = useInPlaceSave(async () => {
    const { machine: known, groups = [] } = record()!
    const { machineId } = known
    // All go out together, and a colleague may have corrected others. Without an answer the change goes out with the next, or when the user leaves.
    const machine = await renewed(StoreApi.getMachineById(machineId), known).catch((error) => {
      waits = true
      throw error
    })
    waits = false
    follow({ machine, groups })
    const sent = { ...settled }
    const rows = groups.map(({ value }) => ({ propertyKey: value, propertyValue: sent[value]! }))
    const fields = rows.filter(({ propertyKey }) => ofPhones.includes(propertyKey)).map(({ propertyKey, propertyValue }) => [propertyKey, propertyValue])
    try {
      await saveUnseen(() => StoreApi.updateBaseProperty({ machineId, ...Object.fromEntries(fields), machinePropertyList: rows.filter(({ propertyValue }) => propertyValue) }))
    }
    finally {
      knownProperties = sent
    }
    toast('修改成功')
    refresh()
  })

  const mediaSaves = useInPlaceSave(async () => {
    const imageList = media.value.filter(({ url }) => url)
    const sent = addressesOf(imageList)
    if (sent === knownMedia)
      return
    try {
      await updateMachineImages({ machineId: record()!.machine.machineId, imageList })
    }
    finally {
      knownMedia = sent
    }
    toast('修改成功')
    refresh()
  })

  return {
    properties,
    media: computed({
      get: () => media.value,
      set(now) {
        media.value = now
        mediaSaves.change()
      },
    }),

    /** The value of this field is final. A wrong one gives way to the last. */
    settle(field: string) {
      const rules = propertyRules('电池健康不能大于100').filter(([, , name]) => name === field)
      if (passes(rules, { properties: properties.value })) {
        settled[field] = properties.value[field]!
        propertySaves.change()
      }
      else {
        properties.value[field] = settled[field]!
      }
    },

    /** Before a user leaves, so that the list beneath shows what was changed. Answers whether they may go. */
    async finish() {
      leaveField()
      const mayGo = media.value.every(({ status }) => status !== 'uploading') || await modal({
        content: '照片/视频还在上传，离开后不会保留',
        confirmText: '离开',
        cancelText: '继续上传',
        danger: true,
      })
      if (waits)
        propertySaves.change()
      await Promise.all([propertySaves.finish(), mediaSaves.finish()])
      return mayGo
    },
  }
}
