/*
 * Turns a machine into the text of a post. Template 2 runs the values together on one line, while
 * 1 and 3 share the labelled lines below.
 */
import type { ShownMachine } from '../machine/shown'
import type { Text } from '@/components/machine/texts'

export const templates = [
  { key: '1', title: '文案一' },
  { key: '2', title: '文案二' },
  { key: '3', title: '文案三(纯文本)' },
] as const
export type Template = typeof templates[number]['key']

/** What a post says of a machine. A price that the user may not see is no number. */
export function captionOf(machine: ShownMachine, template: Template): string {
  const { brandName, productName, memory, color, fineness, buyChannel, guarantee, batteryHealth, retailAmount } = machine
  // Null, zero and non-numeric text all fail this test, since Number gives 0 or NaN.
  const price = Number(retailAmount) ? `￥${retailAmount}` : ''

  if (template === '2') {
    const said = [brandName, productName, memory, color, fineness, buyChannel].map(text => `${text ?? ''} `)
    return [...said, guarantee ? `保修${guarantee} ` : '', batteryHealth ? `电池${batteryHealth} ` : '', price].join('')
  }
  const lines: [label: string, value: Text][] = [
    ['品牌', brandName],
    ['型号', productName],
    ['容量', memory],
    ['颜色', color],
    ['成色', fineness],
    ['版本', buyChannel],
    ['保修', guarantee],
    ['电池', batteryHealth],
    ['价格', price],
  ]
  // Only the battery line disappears when empty; an unknown guarantee still leaves "【保修】 " behind.
  return lines.filter(([label, value]) => value || label !== '电池').map(([label, value]) => `【${label}】 ${value ?? ''}`).join('\n')
}
