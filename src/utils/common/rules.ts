/*
 * Builds the checks of a mobile number for whichever field a form keeps it in.
 */
import type { Rule } from '@/framework'
import { mobilePattern } from './patterns'

export const mobileRules = <Field extends string>(field: Field): Rule<Record<Field, string>>[] => [
  [form => form[field], '请输入手机号', field],
  [form => mobilePattern.test(form[field]), '请输入正确的手机号', field],
]
