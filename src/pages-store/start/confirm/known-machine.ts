import type { ConfirmQuery, PreparedMachine } from '@/features/inbound/routes'

/** What the way here has told of the machine. A model chosen last goes before a prepared one. */
export function knownMachine({ params: prepared = {}, ...chosen }: ConfirmQuery): PreparedMachine {
  const known = {
    ...prepared,
    machineType: chosen.machineType ?? prepared.machineType,
    flowId: chosen.flowId ?? prepared.flowId,
  }
  if (chosen.modelStr === undefined)
    return known
  return {
    ...known,
    categoryId: chosen.category ?? prepared.categoryId,
    categoryName: chosen.categoryStr ?? prepared.categoryName,
    brandId: chosen.brand,
    // A looked-up brand holds for a model typed by hand, too; that of a catalogue model went with the model.
    brandName: chosen.brandStr ?? (prepared.productId ? undefined : prepared.brandName),
    productId: chosen.model,
    productName: chosen.modelStr,
    color: '',
    memory: '',
  }
}
