/*
 * Expands compact rows of inspection items into the quality templates of the sample data, and
 * lists the photo slots of a report. A row holds an item with its normal and abnormal results;
 * itemOf makes options of them and categoriesOf puts the items under headings. The smaller
 * templates are cut from the same row lists by position, so the order of the rows decides more
 * than how they are displayed. Templates are built anew on each call, so callers do not share
 * them.
 */
import type { TemplateRecord } from './quality'
import type { DraftItem, DraftOption, PhotoSlot } from '@/records/quality'
import type { Id } from '@/records/reply'
import { phonePicture } from './stock'

/** "+": several abnormal results go together, "-": left out in the simple mode. A result that ends on "…" asks for words. */
type Row = [name: string, normal: string, abnormal: string, marks?: '+' | '-']

/**
 * The first five rows also serve the tablet template and the first three the dealer's own, so a
 * row inserted among them changes both.
 */
const outside: Row[] = [
  ['屏幕外观', '无划痕', '细微划痕 明显划痕 硬划痕 碎裂', '+'],
  ['边框', '无磕碰', '轻微磕碰 明显磕碰 掉漆 变形', '+'],
  ['后盖', '完好', '细微划痕 明显划痕 掉漆 碎裂', '+'],
  ['镜头镜片', '完好', '细微划痕 明显划痕 碎裂 进灰'],
  ['机身弯曲', '无弯曲', '轻微弯曲 明显弯曲'],
  ['按键外观', '完好', '磨损 松动 缺失', '-'],
  ['卡托', '原装', '更换过 缺失', '-'],
  ['充电口外观', '正常', '磨损 氧化 变形', '-'],
  ['听筒网孔', '正常', '堵塞 破损', '-'],
  ['刻字', '无刻字', '有刻字…'],
  ['其他外观问题', '无', '其他…', '-'],
]

/**
 * The tablet template takes the first four rows, up to 触摸.
 */
const display: Row[] = [
  ['显示', '正常', '亮点 坏点 亮斑 漏液 花屏', '+'],
  ['屏幕老化', '无', '轻微老化 明显老化'],
  ['屏幕色差', '无', '发黄 发红 发绿'],
  ['触摸', '正常', '局部失灵 触摸延迟 完全失灵'],
  ['原彩显示', '正常 不支持', '缺失'],
  ['自动亮度', '正常', '偶尔异常 完全失灵', '-'],
  ['屏幕来源', '原装屏 官换屏', '国产屏 更换过…'],
]

/**
 * The tablet template leaves out the first two rows and starts at 充电.
 */
const battery: Row[] = [
  ['电池健康度', '100% 95%-99% 90%-94% 85%-89% 80%-84%', '80%以下'],
  ['电池来源', '原装 官换', '第三方 未知部件'],
  ['充电', '正常', '充电慢 接触不良 无法充电'],
  ['无线充电', '正常 不支持', '偶尔异常 完全失灵', '-'],
  ['电池鼓包', '无', '轻微鼓包 明显鼓包 屏幕顶起'],
]

/**
 * The dealer's own template takes the first four rows.
 */
const functions: Row[] = [
  ['开机', '正常', '无法开机 反复重启'],
  ['面容识别', '正常 不支持', '偶尔异常 完全失灵'],
  ['指纹识别', '正常 不支持', '偶尔异常 完全失灵'],
  ['前置摄像头', '正常', '模糊 黑斑 无法拍照', '+'],
  ['后置摄像头', '正常', '模糊 黑斑 抖动 无法拍照', '+'],
  ['闪光灯', '正常', '不亮 亮度异常', '-'],
  ['扬声器', '正常', '杂音 声音小 时有时无 无声'],
  ['麦克风', '正常', '杂音 声音小 时有时无 无声'],
  ['振动', '正常', '异响 无振动', '-'],
  ['音量键', '正常', '失灵 手感差 松动 缺失', '-'],
  ['电源键', '正常', '失灵 手感差 松动 缺失', '-'],
  ['静音开关', '正常 不支持', '失灵', '-'],
  ['光线感应', '正常', '偶尔异常 完全失灵', '-'],
  ['距离感应', '正常', '偶尔异常 完全失灵', '-'],
  ['陀螺仪', '正常', '偶尔异常 完全失灵', '-'],
  ['指南针', '正常', '偶尔异常 完全失灵', '-'],
]

const connections: Row[] = [
  ['通话', '正常', '听筒杂音 听筒无声 无法通话'],
  ['移动网络', '全网通 仅移动联通', '信号弱 无服务'],
  ['卡槽一', '正常', '不读卡'],
  ['卡槽二', '正常 不支持', '不读卡', '-'],
  ['无线网络', '正常', '信号弱 断连 打不开'],
  ['蓝牙', '正常', '断连 打不开'],
  ['定位', '正常', '不准 无法定位', '-'],
  ['NFC', '正常 不支持', '偶尔异常 完全失灵', '-'],
]

const repairs: Row[] = [
  ['主板', '无拆修', '有拆修 扩容 搭线 更换过', '+'],
  ['后盖拆修', '无拆修', '拆开过 更换过'],
  ['摄像头拆修', '无拆修', '更换过…'],
  ['尾插拆修', '无拆修', '拆开过 更换过 变形', '-'],
  ['中框拆修', '无拆修', '拆开过 更换过 变形', '-'],
  ['进水', '无进水', '防水标变色 有腐蚀'],
  ['内部螺丝', '齐全', '缺失 滑丝', '-'],
]

const system: Row[] = [
  ['账号锁', '已退出', '未退出 有隐藏账号'],
  ['网络锁', '无锁', '有锁 卡贴机'],
  ['监管锁', '无', '有监管锁'],
  ['系统', '官方系统', '越狱 刷机 测试版', '-'],
  ['保修', '在保 过保', '无法查询'],
  ['激活', '已激活 未激活', '无法激活', '-'],
  ['随机配件', '无配件 原装配件', '有配件…', '-'],
]

function itemOf([name, normal, abnormal, mark]: Row): DraftItem {
  // Results are split at every space, so none may contain one. The ellipsis is only a marker: 更换过…
  // becomes the name 更换过 with input true.
  const options = (names: string, status: number) => names.split(' ').map((text): DraftOption =>
    ({ name: text.replace('…', ''), status, defaultSelect: 1, input: text.endsWith('…') }))
  const [usual, ...others] = options(normal, 0)
  // The first normal result alone has defaultSelect 0, so the order within a row decides the
  // preset answer. For 屏幕来源 that is 原装屏, while 官换屏, 国产屏 and 更换过 have 1. Status 0 marks the normal
  // results and 1 the abnormal ones.
  return { name, multiSelect: mark === '+', hide: Number(mark === '-'), subList: [{ ...usual, defaultSelect: 0 }, ...others, ...options(abnormal, 1)] }
}

/**
 * The hidden heading has to match its key exactly. Without one, each category gets hide 0.
 */
const categoriesOf = (groups: Record<string, Row[]>, hidden?: string) =>
  Object.entries(groups).map(([name, rows]) => ({ name, hide: Number(name === hidden), subList: rows.map(itemOf) }))

export const systemTemplates = (): TemplateRecord[] => [
  {
    templateId: 1,
    categoryId: 1,
    templateName: '手机标准质检模版',
    templateType: 0,
    categories: categoriesOf({ 外观成色: outside, 屏幕显示: display, 电池与充电: battery, 功能: functions, 通话与网络: connections, 拆修情况: repairs, 系统与保修: system }, '系统与保修'),
  },
  {
    templateId: 2,
    categoryId: 2,
    templateName: '平板标准质检模版',
    templateType: 0,
    categories: categoriesOf({ 外观成色: outside.slice(0, 5), 屏幕显示: display.slice(0, 4), 电池与充电: battery.slice(2) }),
  },
]

/** One that a dealer has made. */
export const customTemplate = (): TemplateRecord => ({
  templateId: 3,
  tenantId: 1,
  categoryId: 1,
  templateName: '快速收机',
  templateType: 1,
  categories: categoriesOf({ 外观成色: outside.slice(0, 3), 功能: functions.slice(0, 4) }),
})

/** The sides that a report shows. The last, which a phone alone has, comes without an example. */
export function photoSlots(categoryId: Id): PhotoSlot[] {
  const sides = ['屏幕正面', '机身背面', '左侧边框', '右侧边框', '顶部', '底部', '摄像头', '屏幕亮屏', '系统信息']
  return sides.slice(0, Number(categoryId) === 1 ? 9 : 6).map((title, at) => {
    // The index is tied to the place of 系统信息 in sides; a side added before it would leave the
    // wrong one without an example. An empty example also sets photosType to 0.
    const example = at === 8 ? '' : phonePicture('灰', at * 12)
    return { title, viewType: at + 1, photosType: example ? 1 : 0, thumExampleUrl: example, exampleUrl: example }
  })
}
