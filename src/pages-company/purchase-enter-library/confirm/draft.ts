/*
 * Makes a draft for one machine out of what is known of it, and holds the rules for such drafts.
 * The order of the spreads in `newDraft` counts: defaults come first, known values replace them,
 * and the last three fields win over both. A known count of 5 therefore still ends up as 1.
 */
import type { Rule } from '@/framework'
import type { PurchaseDraft } from '@/records/baskets'
import type { MachineModel } from '@/records/stock'
import { imeiRule, machinePriceRules, newMachineEntries } from '@/features/inbound/company-machine'
import { storage } from '@/platform/storage'
import { amountPattern } from '@/utils/common/patterns'

/** "1": new machines are shared to the marketplace. */
export const marketplaceKey = 'storage_zvtflag_switch_key'

/** A machine of the basket becomes a single one when it is edited. */
export const newDraft = (known: Partial<MachineModel & PurchaseDraft>): PurchaseDraft => ({
  categoryId: '',
  categoryName: '',
  productName: '',
  ...newMachineEntries(),
  zvtFlag: storage.get<'1' | '2'>(marketplaceKey) ?? '2',
  orderCheckDetail: null,
  purchaseAmount: '',
  skuName: '',
  uuid: '',
  ...known,
  tabsActive: 'single',
  imeiNumber: 1,
  fileList: [],
})

/**
 * The shared IMEI rule is taken apart to let drafts of several machines pass, while its message
 * and field stay the same. The level is required only with a flag of '1'.
 */
export const rules: Rule<PurchaseDraft>[] = [
  [draft => draft.tabsActive === 'multiple' || imeiRule[0](draft), imeiRule[1], imeiRule[2]],
  [({ purchaseAmount }) => amountPattern.test(purchaseAmount), '请输入正确的采购金额', 'purchaseAmount'],
  ...machinePriceRules,
  [({ zvtFlag, goodsLevel }) => zvtFlag !== '1' || goodsLevel, '共享至“Zelvo塘”，成色为必填项，请选择', 'goodsLevel'],
]
