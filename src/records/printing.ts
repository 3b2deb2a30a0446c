import type { Id } from './reply'

/** A label as the designer draws it and the printer takes it; its size is in millimetres. */
export interface LabelDrawing {
  width: number
  height: number
  templateData: {
    /** A later one prints over an earlier one. */
    objects: LabelObject[]
    background: string
    version: string
  }
  /** A picture of the label. */
  dataURL: string
  templateId: Id
  templateName: string
  templateType: string
  labelId?: Id
}

/** Measures are in designer units, 203 to an inch. */
export interface LabelObject {
  custom_type: 'textbox' | 'barcode' | 'qrcode' | 'rect' | 'circle' | 'line'
  left: number
  top: number
  width: number
  height: number
  scaleX: number
  scaleY: number
  angle: number
  strokeWidth: number
  text: string
  fontSize: number
  fontWeight: 'normal' | 'bold'
  fontStyle: 'normal' | 'italic'
  textAlign: 'left' | 'center' | 'right'
  /** What a barcode or QR code says. */
  custom_content: string
  /** What the designer keeps for itself. */
  [own: string]: unknown
}

/** 1 prints the data of records, 2 is laid out freely. */
export type PrintType = 1 | 2

export interface PrintTemplate {
  printTemplateId: Id
  templateName: string
  printType: PrintType
  /** 1: comes with the system, and can't be changed. */
  isSystem?: Id | null
  /** The default template. */
  isEnabled?: boolean | number | null
  /** The kind of label; a company has none. */
  labelId?: Id | null
  width: number
  height: number
  /** The address of a picture. */
  thumbnail?: string | null
  data: LabelDrawing
}

/** A kind of label, such as those for machines. */
export interface PrintLabel {
  printLabelId: Id
  labelName: string
}

/** Without an id it becomes a new template; with a name alone it only takes that name. */
export interface PrintTemplateForm extends Partial<Omit<PrintTemplate, 'isSystem' | 'isEnabled'>> {
  templateName: string
  printType: PrintType
}

export interface AccessoryLabels {
  accessoryManagementId: Id
  printNum: number
}
