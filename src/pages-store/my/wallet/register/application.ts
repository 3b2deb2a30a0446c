/*
 * Carries a wallet application from the stored record to the form and on to the request, with the
 * rules that the form has to meet in between. The form has its own names for several fields, such
 * as `legalIdNo` for `idCard`, so `formOf` and `requestOf` must be changed together. The rules
 * have to hold before `requestOf` is called, because it reads the first photo of each kind without
 * looking whether there is one.
 */
import type { Rule } from '@/framework'
import type { MediaEntry } from '@/records/media'
import type { AccountType, EnterpriseType, StoredWalletApplication, WalletApplicationRequest } from '@/records/wallet'
import { cooperatives } from '@/features/wallet/banks'
import { isIdentityNumber } from '@/features/wallet/identity'
import { asText, codeNumber } from '@/utils/common/ids'
import { mobilePattern } from '@/utils/common/patterns'

/**
 * The form's photo fields are derived from this list, so a name added here also has to be filled
 * in `formOf`.
 */
export const photoNames = ['companyLicenseImage', 'frontIdPhoto', 'reverseIdPhoto', 'handleIdPhoto', 'handleReverseIdPhoto'] as const
export type PhotoName = typeof photoNames[number]

/**
 * Photos are lists of entries here but plain addresses in the request. `companyLicenseImage` has
 * the same name in both, so `requestOf` must set it after spreading the form, or the list would be
 * sent.
 */
export interface ApplicationForm extends Record<PhotoName, MediaEntry[]> {
  auditType: EnterpriseType
  companyName: string
  companyId: string
  legalIdName: string
  legalIdNo: string
  phone: string
  buyBuildCardType: AccountType
  buyCapitalBankOpenName: string
  buyCapitalCardId: string
  sellBuildCardType: AccountType
  sellCapitalBankOpenName: string
  sellCapitalCardId: string
}

/**
 * A stored address becomes an entry that already counts as uploaded, so it passes the photo rules
 * without a new upload. No address gives an empty list, which the first photo rule turns down.
 */
const stored = (url?: string | null): MediaEntry[] => url ? [{ url, thumb: url, type: 'image', status: 'success' }] : []

/** What was sent before, or what is known of the store. */
export const formOf = (known: StoredWalletApplication): ApplicationForm => ({
  companyLicenseImage: stored(known.companyLicenseImage),
  frontIdPhoto: stored(known.idCardImage),
  reverseIdPhoto: stored(known.idCardImageBack),
  handleIdPhoto: stored(known.idCardHandImage),
  handleReverseIdPhoto: stored(known.idCardHandImageBack),
  auditType: codeNumber(known.auditType, 2),
  companyName: known.companyName ?? '',
  companyId: asText(known.companyId),
  legalIdName: known.idName ?? '',
  legalIdNo: asText(known.idCard),
  phone: asText(known.authPhone),
  buyBuildCardType: codeNumber(known.buyBuildCardType, 1),
  buyCapitalBankOpenName: known.buyCapitalBankOpenName ?? '',
  buyCapitalCardId: asText(known.buyCapitalCardId),
  sellBuildCardType: codeNumber(known.sellBuildCardType, 1),
  sellCapitalBankOpenName: known.sellCapitalBankOpenName ?? '',
  sellCapitalCardId: asText(known.sellCapitalCardId),
})

/**
 * Only the first photo counts. An empty list would throw here; the length rule in `photoRules` is
 * what rules that out.
 */
const addressOf = ([photo]: MediaEntry[]) => photo!.url

/** The form itself goes along. */
export const requestOf = (form: ApplicationForm): WalletApplicationRequest => ({
  ...form,
  companyLicenseImage: addressOf(form.companyLicenseImage),
  idCardImage: addressOf(form.frontIdPhoto),
  idCardImageBack: addressOf(form.reverseIdPhoto),
  idCardHandImage: addressOf(form.handleIdPhoto),
  idCardHandImageBack: addressOf(form.handleReverseIdPhoto),
  idName: form.legalIdName,
  idCard: form.legalIdNo,
  authPhone: form.phone,
})

/**
 * The order matters: the second rule reads the status of the first entry, so an empty list has to
 * be stopped by the rule before it.
 */
const photoRules = (name: PhotoName, caption: string): Rule<ApplicationForm>[] => [
  [form => form[name].length, `请上传${caption}`, name],
  [form => form[name][0]!.status === 'success', `请等待${caption}上传完成`, name],
]

/**
 * The pool's name builds both the fields that are read and the names that the messages belong to:
 * 'buy' reads `buyCapitalBankOpenName` and reports under `buyBank`. A bank name that is still
 * `cooperatives` itself is not enough, and the second rule asks for the branch.
 */
const cardRules = (pool: 'buy' | 'sell', card: string): Rule<ApplicationForm>[] => [
  [form => form[`${pool}CapitalBankOpenName`], `请选择${card}开户行`, `${pool}Bank`],
  [form => form[`${pool}CapitalBankOpenName`] !== cooperatives, `请选择${card}开户支行`, `${pool}BankBranch`],
  [form => form[`${pool}CapitalCardId`], `请输入资金${card}卡号`, `${pool}Account`],
]

/**
 * For the identity number and the phone, the rule for an empty field stands before the one for its
 * format, so nothing typed asks for input rather than complaining about the format.
 */
export const rules: Rule<ApplicationForm>[] = [
  ...photoRules('companyLicenseImage', '营业执照正面'),
  [form => form.companyName, '请输入企业名称', 'companyName'],
  [form => form.companyId, '请输入组织机构代码', 'companyId'],
  ...photoRules('frontIdPhoto', '证件照（正面）'),
  ...photoRules('reverseIdPhoto', '证件照（反面）'),
  ...photoRules('handleIdPhoto', '手持身份证（正面）'),
  ...photoRules('handleReverseIdPhoto', '手持身份证（反面）'),
  [form => form.legalIdName, '请输入法人姓名', 'legalIdName'],
  [form => form.legalIdNo, '请输入身份证号码', 'legalIdNo'],
  [form => isIdentityNumber(form.legalIdNo), '身份号码格式不正确', 'legalIdNo'],
  [form => form.phone, '请输入手机号', 'phone'],
  [form => mobilePattern.test(form.phone), '手机号格式不正确', 'phone'],
  ...cardRules('buy', '充值卡'),
  ...cardRules('sell', '提现卡'),
]
