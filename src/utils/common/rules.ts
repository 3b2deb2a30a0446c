import type { Rule } from '@/framework'
import { mobilePattern } from './patterns'

export const mobileRules = <Form>(numberOf: (form: Form) => string): Rule<Form>[] => [
  [numberOf, '请输入手机号'],
  [form => mobilePattern.test(numberOf(form)), '请输入正确的手机号'],
]
