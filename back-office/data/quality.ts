/*
 * Fills the quality tables with templates, settings and finished inspection reports. The templates
 * and a dealer's settings come from both, while store and company each choose machines and hand
 * them to sampleReport, which answers a template item by item. A machine's position in the chosen
 * list is its seed, which places the defects and sets the number of photos, so reports vary
 * without any randomness. Choosing other machines therefore shifts the reports of those that
 * follow.
 */
import type { CompanyTables, SharedTables, StoreTables } from '../table'
import type { MachineRecord } from './stock'
import type { AttachedReport, CategoryAnswer, DraftItem, PublishPlatformSetting, QualityReport, TemplateCustomContent } from '@/records/quality'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { holdsId, sameId } from '@/utils/common/ids'
import { savedReport, templateOf } from '../quality'
import { table } from '../table'
import { companyMachines } from './company-stock'
import { customTemplate, photoSlots, systemTemplates } from './quality-templates'
import { phonePicture, sampleMachines } from './stock'

export interface TemplateRecord {
  templateId: Id
  /** Without it the template is everybody's. */
  tenantId?: Id
  categoryId: Id
  templateName: string
  templateType: number
  categories: { name: string, hide?: number, subList: DraftItem[] }[]
}

declare module '../table' {
  interface SharedTables {
    checkTemplates: Table<TemplateRecord>
    /** What a dealer made of a template, be it everybody's or their own. */
    templateSettings: Table<TemplateCustomContent & { tenantId: Id, templateId: Id, inUse: boolean }>
    /** One a machine; a company's machine has its `orderId` here. */
    reports: Table<QualityReport & { machineId: Id, tenantId: Id }>
  }

  interface CompanyTables {
    publishSettings: Table<PublishPlatformSetting & { tenantId: Id }>
  }
}

const customTexts = {
  contentOne: '商品的拆修情况目前仅针对第三方拆修进行检测，厂商官方的维修因技术原因无法判断，详见验机报告',
  contentTwo: '提供1年质保服务',
  contentThree: '外观问题、已标明的瑕疵问题、电池损耗及收货后人为损坏无法质保',
}

/**
 * What a report copies from its machine. Store and company machines name some of these fields
 * differently, so each side maps its own onto this shape.
 */
interface Inspected extends Pick<AttachedReport, 'brandName' | 'productName' | 'memory' | 'color' | 'batteryHealth' | 'imei' | 'pjtGuarantee' | 'pjtNet' | 'checkUser'> {
  machineId: Id
  tenantId: Id
  categoryId: Id
}

/** The usual answers but for a few defects, which differ from machine to machine. */
function sampleReport(machine: Inspected, goodsLevel: string, time: string, seed: number, template = systemTemplates().find(({ categoryId }) => sameId(categoryId, machine.categoryId))!) {
  // The answers follow what templateOf makes of the template and the battery health, not the raw
  // categories.
  const reportList = templateOf(template, machine.batteryHealth).checkContentVOList.map(({ name, subList }, place): CategoryAnswer => ({
    name,
    subList: subList.map((item, at) => {
      // One category in three gets a defect. With seed 0 these are the categories at 0, 3 and 6,
      // each in its item at index 1; the remainder keeps the index inside short lists.
      const defective = (place + seed) % 3 === 0 && at === (seed + 1) % subList.length
      // A defect takes the first abnormal option and any other item its preset one. If neither is
      // found, the first option is used.
      const { name, status, input } = item.subList.find(option => defective ? option.status === 1 : option.defaultSelect === 0) ?? item.subList[0]
      return { name: item.name, subList: [{ name, status, inputName: input ? '详见照片' : null }] }
    }),
  }))
  // Asks for three to seven photos. Seed 4 asks for seven, of which a tablet gets its six, since
  // slice stops at the end of the list.
  const imgList = photoSlots(machine.categoryId).slice(0, 3 + seed % 5).map((slot, turn) => ({ ...slot, imgUrl: phonePicture(machine.color, turn * 12) }))
  return {
    ...savedReport({ reportList, imgList, goodsLevel }),
    ...machine,
    templateId: template.templateId,
    templateType: template.templateType,
    templateSimple: 0,
    remark: customTexts.contentOne,
    checkPosition: '资深验货工程师',
    warranty: customTexts.contentTwo,
    warrantyContent: customTexts.contentThree,
    reportTime: dayjs(time).format('YYYY年MM月DD日'),
  }
}

export function both(): Partial<SharedTables> {
  return {
    checkTemplates: table('templateId', [...systemTemplates(), customTemplate()]),
    templateSettings: table('id', [{ id: 301, tenantId: 1, templateId: 1, inUse: true, ...customTexts }]),
  }
}

export function store(): Partial<StoreTables> {
  const inspected = [2, 3, 7, 14, 53]
  const reportOf = (machine: MachineRecord, at: number, template?: TemplateRecord) => {
    const { machineId, tenantId, categoryId, brandName = '', productName, memory, color, batteryHealth } = machine
    return sampleReport({ machineId, tenantId, categoryId, brandName, productName, memory, color, batteryHealth, imei: machine.imeiNoFirst, pjtNet: '全网通', pjtGuarantee: '', checkUser: machine.createBy }, machine.fineness, machine.createTime, at, template)
  }
  const machines = sampleMachines()
  // The seeds follow the order of sampleMachines, not that of the ids above. At least two machines
  // have to be found, because the first two reports are altered below.
  const reports = machines.filter(({ machineId }) => holdsId(inspected, machineId)).map((machine, at) => reportOf(machine, at))
  // One has detail photos, one of which no longer loads; another was saved before photos knew their slots.
  reports[0].reportImg = [phonePicture('灰', 45), 'data:image/png,gone']
  reports[1].erpMachineImageList = null
  // This machine is picked by position, and its report answers the dealer's own template instead
  // of the default for its category.
  return { reports: table('machineId', [...reports, reportOf(machines[8], 0, customTemplate())]) }
}

export function company(): Partial<CompanyTables> {
  // Here at counts all company machines, while the one below counts only those kept and becomes
  // the seed. Categories above 2 have no system template, and sampleReport relies on finding one.
  const inspected = companyMachines().filter(({ categoryId, status }, at) => Number(categoryId) <= 2 && status > 510 && at % 4 !== 2)
  return {
    reports: table('machineId', inspected.map((machine, at) => {
      const { orderId, tenantId, categoryId, brandName = '', productName, pjtNet, pjtGuarantee } = machine
      return sampleReport({ machineId: orderId, tenantId, categoryId, brandName, productName, memory: machine.pjtMemory, color: machine.pjtColor, batteryHealth: String(machine.battery_health), imei: machine.imeiNoFirst, pjtNet, pjtGuarantee, checkUser: '吴静怡' }, machine.purchaseGoodsLevel, machine.purchaseTime, at, sameId(orderId, 9010) ? customTemplate() : undefined)
    })),
    publishSettings: table('tenantId', []),
  }
}
