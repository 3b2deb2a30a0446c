/** The properties that a machine can have, with their labels. */
export const MachinePropertyKey = {
  buyChannel: '购买渠道',
  small_model: '小型号',
  network: '网络制式',
  color: '颜色',
  memory: '内存',
  guarantee: '保修时长',
  batteryHealth: '电池健康',
  watchSize: '表壳尺寸',
  watchMaterial: '表壳材质',
  power: '功率',
  current: '毫安',
  interfaceType: '接口类型',
  character: '特点',
  length: '长度',
  chargeBoxType: '充电盒类型',
  earphoneType: '耳机类型',
  language: '语言',
  keyTechnology: '按键技术',
  connectionMethod: '连接方式',
  powerWay: '供电方式',
  cpuModel: 'CPU型号',
  cardModel: '显卡型号',
  ratio: '分辨率',
  diskSize: '硬盘容量',
  screenSize: '屏幕尺寸',
  screenRefresh: '屏幕刷新率',
  shot: '镜头',
  fineness: '成色',
  systemVersion: '系统版本',
} as const

/**
 * Null, undefined, '' and a key that the table lacks come out as "-": "color" gives "颜色", "weight"
 * gives "-".
 */
export function machinePropertyLabel(key: string | null | undefined): string {
  // The cast allows a lookup by plain text; the table's own type accepts its literal keys alone.
  return (MachinePropertyKey as Record<string, string>)[key ?? ''] ?? '-'
}
