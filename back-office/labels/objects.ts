/*
 * Builds the objects of a label and wraps them into template data, so that callers give only what
 * differs from the defaults.
 */
import type { LabelField } from './fields'
import type { LabelDrawing, LabelObject } from '@/records/printing'

/** An object that shows a field of the record, or what it was given. */
export interface FilledObject extends LabelObject {
  custom_mode: 'static' | 'field'
  custom_field?: LabelField
}

const plain = {
  width: 0,
  height: 0,
  scaleX: 1,
  scaleY: 1,
  angle: 0,
  strokeWidth: 2,
  text: '',
  fontSize: 24,
  fontWeight: 'normal',
  fontStyle: 'normal',
  textAlign: 'left',
  custom_content: '',
  custom_mode: 'static',
} as const

/**
 * What is given beats the defaults, and `custom_type` comes last so that nothing in `given` can
 * replace it.
 */
export const labelObject = (custom_type: LabelObject['custom_type'], given: Partial<FilledObject>): FilledObject =>
  ({ ...plain, left: 0, top: 0, ...given, custom_type })

export const canvas = (objects: FilledObject[]): LabelDrawing['templateData'] => ({ version: '5.3.0', objects, background: '#fff' })
