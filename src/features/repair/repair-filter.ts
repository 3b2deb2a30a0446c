import type { Said } from '@/composables/useFilter'
import type { RepairListFilter } from '@/records/repair'
import { several } from '@/composables/useFilter'
import { codeName, RepairPayStatus } from './codes'

export const emptyRepairFilter = (): RepairListFilter => ({ stayMachineStatus: [], repairStatus: [], payStatus: null, repairUserId: [], dateRang: [] })

/** What the chips say, in their order. */
export const repairChips = (filter: RepairListFilter): Said<RepairListFilter>[] => [
  { text: several(filter.repairUserId, '维修员'), fields: ['repairUserId'] },
  { text: several(filter.stayMachineStatus, '留机状态'), fields: ['stayMachineStatus'] },
  { text: several(filter.repairStatus, '维修状态'), fields: ['repairStatus'] },
  { text: codeName(RepairPayStatus, filter.payStatus), fields: ['payStatus'] },
  { text: filter.dateRang.join('至'), fields: ['dateRang'] },
]
