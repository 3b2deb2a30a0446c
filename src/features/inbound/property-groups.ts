import type { ProductPropertyGroup } from '@/records/catalogue'
import type { Id } from '@/records/reply'
import { StoreApi } from '@/service/store-request'
import { machinePropertyLabel } from '@/utils/common/machine-properties'

/** What is said of used machines only. */
export const usedOnly = ['fineness', 'guarantee', 'batteryHealth']

/** What every phone has; a machine's record has a field for each. */
export const ofPhones = ['memory', 'color', 'buyChannel', ...usedOnly, 'systemVersion']

/** What the last model had, without its options: the next one probably has the same. */
let expected: ProductPropertyGroup[] = ofPhones.map(value => ({ key: machinePropertyLabel(value), value, list: [] }))

const except = (groups: ProductPropertyGroup[], without: string[]) => groups.filter(({ value }) => !without.includes(value))

/** Keeps the room of a model's groups until they are known. */
export const expectedGroups = (without: string[] = []) => except(expected, without)

/** What can be said of a machine of this model. A model typed by hand has what every model has. */
export async function getPropertyGroups(productId: Id | undefined, without: string[] = []) {
  const { data } = await StoreApi.getPropertyAll(productId || '0')
  if (data.length)
    expected = data.map(group => ({ ...group, list: [] }))
  return except(data, without)
}
