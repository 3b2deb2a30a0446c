import type { LabelDrawing, LabelObject } from '@/records/printing'
import type { RepairFacts } from '@/records/repair'
import type { Sparse } from '@/records/reply'
import { printAll } from '@/features/printing/printing'

type Labelled = Sparse<Pick<RepairFacts, 'channelName' | 'productName' | 'notes' | 'imei' | 'password'>>

const textBox = (left: number, top: number, width: number, height: number): LabelObject => ({
  custom_type: 'textbox',
  left,
  top,
  width,
  height,
  scaleX: 1,
  scaleY: 1,
  angle: 0,
  strokeWidth: 1,
  text: '',
  fontSize: 22,
  fontWeight: 'normal',
  fontStyle: 'normal',
  textAlign: 'left',
  custom_content: '',
})

/** What sticks on a machine in repair: customer, model, condition, IMEI and password. */
export const FaultLabelTemplate: LabelDrawing = {
  templateId: '108',
  templateType: '2',
  templateName: '模板一',
  width: 40,
  height: 30,
  dataURL: '',
  templateData: {
    background: '#fff',
    version: '5.3.0',
    objects: [
      textBox(23.75, 16.24, 132, 24.86),
      textBox(118.75, 14.87, 190.59, 53.7),
      textBox(23.09, 51.1, 264, 82.54),
      textBox(24.52, 165.15, 273.75, 24.86),
      textBox(25.6, 196.89, 176.7, 24.86),
    ],
  },
}

function faultLabel({ channelName, productName, notes, imei, password }: Labelled): LabelDrawing {
  const texts = [channelName || '--', productName || '--', `机况:${notes || '--'}`, `IMEI:${imei || '--'}`, `密码:${password || '--'}`]
  const { templateData } = FaultLabelTemplate
  return { ...FaultLabelTemplate, templateData: { ...templateData, objects: templateData.objects.map((object, at) => ({ ...object, text: texts[at]! })) } }
}

/** Resolves with whether it was printed; the user has been told. */
export const printFaultLabel = (load: () => Promise<Labelled>) =>
  printAll(async () => [faultLabel(await load())], { waiting: '正在打印' })
