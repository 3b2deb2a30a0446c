import type { HandoverMachineRow } from '@/records/workbench'
import { CompanyApi } from '@/service/company-request'
import { checkPermi } from '@/utils/common/permission'

/** Whether the user supplements memory and colour before an inspection; everybody else goes on without. */
export const maySupplement = () => checkPermi(['erp:workbench:checkOpreate:colorAndMemory'])

export const lacksMemoryOrColor = async (machines: HandoverMachineRow[]) =>
  (await CompanyApi.checkMemoryAndColor({ machineNoList: machines.map(({ machineNo }) => machineNo) })).data.length > 0
