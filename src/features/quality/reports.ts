import type { Edition } from '@/features/edition'
import type { CompanyMachine } from '@/records/company-stock'
import type { QualityReport } from '@/records/quality'
import type { ApiReply, Id, Sparse } from '@/records/reply'
import type { MachineModel, StoreMachine } from '@/records/stock'
import { companyEdition, storeEdition } from '@/features/edition'
import { modal, open } from '@/framework'
import { CompanyApi } from '@/service/company-request'
import { StoreApi } from '@/service/store-request'
import { useCompanyQualityCategoryStore, useStoreQualityCategoryStore } from '@/store/modules/quality-category'
import { sameId } from '@/utils/common/ids'

/** What differs between the editions once a machine has a report, or is to have one. */
export interface ReportEdition<Machine extends Sparse<MachineModel>> extends Edition {
  /** What the back office calls a machine. */
  idField: 'machineId' | 'orderId'
  getReport: (id: Id) => Promise<ApiReply<QualityReport | null>>
  getMachine: (id: Id) => Promise<ApiReply<Machine>>
  categories: typeof useStoreQualityCategoryStore | typeof useCompanyQualityCategoryStore
  /** `edit` goes on with the saved report. */
  write: (machine: Machine, edit?: boolean) => unknown
  chooseModel: (machine: Machine) => unknown
}

/** Without a report the back office may answer with an empty one. */
export async function written<Report extends object>(answer: Promise<ApiReply<Report | null>>): Promise<ApiReply<Report | null>> {
  const { data, ...reply } = await answer
  return { ...reply, data: data && Object.keys(data).length ? data : null }
}

export const storeReports: ReportEdition<StoreMachine> = {
  ...storeEdition,
  idField: 'machineId',
  getReport: id => written(StoreApi.getOrderCheckDetail(id)),
  getMachine: StoreApi.getMachineById,
  categories: useStoreQualityCategoryStore,
  write: (machObj, edit) => open('/pages-store/library/add-quality/index', { machineId: machObj.machineId, machObj, edit }, { rise: true }),
  chooseModel: ({ machineId, machineType }) => open('/pages-store/start/manual-entry/index', { editModlID: machineId, machineType: sameId(machineType, 1) ? 'old' : 'new' }),
}

export const companyReports: ReportEdition<CompanyMachine> = {
  ...companyEdition,
  idField: 'orderId',
  getReport: id => written(CompanyApi.getOrderCheckDetail(id)),
  getMachine: CompanyApi.selectStockDetail,
  categories: useCompanyQualityCategoryStore,
  write: (machObj, edit) => open('/pages-company/publicPage/addQuality', { oid: machObj.orderId, machObj, edit }, { rise: true }),
  chooseModel: ({ orderId }) => open('/pages-company/purchase/manual-entry/index', { orderId }),
}

/** Reports know only the models of the catalogue: a machine without one gets it first. */
export async function writeReport<Machine extends Sparse<MachineModel>>({ write, chooseModel }: Pick<ReportEdition<Machine>, 'write' | 'chooseModel'>, machine: Machine, edit?: boolean) {
  if (machine.productId)
    await write(machine, edit)
  else if (await modal({ content: '填写质检报告，型号需为系统内置型号，请重新选择', confirmText: '去修改' }))
    await chooseModel(machine)
}
