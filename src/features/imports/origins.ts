import type { Costs, InboundForm } from '@/features/inbound/form'
import type { Rule } from '@/framework'
import type { WaitingMachine, WaitingQuery } from '@/records/imports'
import type { ApiReply, Id, PagedReply } from '@/records/reply'
import type { StoreMachine } from '@/records/stock'
import { marketplaceRules, propertyRules, purchaseAmountRules, shopRule, wholeAmountRules } from '@/features/inbound/rules'
import { importTutorials } from '@/service/settings'
import { StoreApi } from '@/service/store-request'
import { getVarIdoToBeStore } from './requests'

/** Whence machines come by themselves, and what is special about them. */
export interface ImportOrigin {
  /** The machines that wait. */
  list: (query: WaitingQuery & { imei: string }) => Promise<PagedReply<WaitingMachine>>
  detail: `/pages-store/start/${'varido' | 'shanhui' | 'fanxing' | 'zelvo'}-detail/index`
  searches: boolean
  /** The outside platform wants a code of the store's, which the list shows under a title of its own. */
  authorisation?: { title: string, plat: 3 | 6 }
  /** Under "暂无机器". */
  advice?: string
  /** The way to a picture or a video that tells how machines get here. */
  tutorial: { text: string, address: string, isVideo?: boolean }

  record: (machineId: Id) => Promise<ApiReply<StoreMachine>>
  /** Taken from the record, beside the model and what is said of the machine. */
  brings: { photos: boolean, amounts: (keyof Costs)[] }
  /** The back office decides whether the machine may go into the mini-shop. */
  asksShop: boolean
  xianyu: string
  /** Under which the saved choice for co-selling goes out. It has no switch here. */
  coSelling: { field: 'switchEle' | 'switchSyncSell', name: string }
  /** Its quality report begins with the grade. */
  tellsGrade: boolean
}

const fromSource = (source: 3 | 6 | 9): ImportOrigin['list'] => query => StoreApi.getToBeStoreListBySource({ ...query, source })
const toEle = { field: 'switchEle', name: '饿了么' } as const

export const varido: ImportOrigin = {
  list: ({ imei, ...query }) => getVarIdoToBeStore(query),
  detail: '/pages-store/start/varido-detail/index',
  searches: false,
  advice: '老板，可以试试vu一键入库哦~\n便捷操作，高效开单',
  tutorial: { text: '视频演示 → 如何使用vu一键入库？', address: importTutorials.varido, isVideo: true },
  record: StoreApi.getMachineById,
  brings: { photos: false, amounts: [] },
  asksShop: false,
  xianyu: '闲鱼',
  coSelling: toEle,
  tellsGrade: false,
}

export const shanhui: ImportOrigin = {
  list: fromSource(3),
  detail: '/pages-store/start/shanhui-detail/index',
  searches: true,
  authorisation: { title: '闪回自动入库', plat: 3 },
  tutorial: { text: '关联教程 → 如何关联闪回账号及使用', address: importTutorials.shanhui },
  record: StoreApi.getMachineByIdV2,
  brings: { photos: true, amounts: ['purchaseAmount'] },
  asksShop: false,
  xianyu: '闲鱼C2C',
  coSelling: toEle,
  tellsGrade: true,
}

export const fanxing: ImportOrigin = {
  ...shanhui,
  list: fromSource(6),
  detail: '/pages-store/start/fanxing-detail/index',
  authorisation: { title: '繁星入库', plat: 6 },
  tutorial: { text: '关联教程 → 如何关联繁星账号及使用', address: importTutorials.fanxing },
  asksShop: true,
  coSelling: { field: 'switchSyncSell', name: 'Zelvo' },
}

export const assistant: ImportOrigin = {
  ...fanxing,
  list: fromSource(9),
  detail: '/pages-store/start/zelvo-detail/index',
  authorisation: undefined,
  advice: '老板，可以试试Zelvo助手一键入库哦~\n便捷操作，高效开单',
  tutorial: { text: '', address: '' },
  brings: { photos: true, amounts: ['purchaseAmount', 'wholesaleAmount', 'retailAmount'] },
  coSelling: toEle,
}

export const importRules = ({ coSelling }: ImportOrigin): Rule<InboundForm>[] => [
  ...propertyRules('请输入正确的电池健康'),
  shopRule,
  ...purchaseAmountRules,
  ...wholeAmountRules('otherCostsAmount', '其他成本'),
  [({ publishing, retailAmount }) => !publishing.coSelling || retailAmount, `同售${coSelling.name}，零售价必填`, 'retailAmount'],
  ...wholeAmountRules('retailAmount', '零售金额'),
  ...wholeAmountRules('wholesaleAmount', '同行金额'),
  ...marketplaceRules,
]
