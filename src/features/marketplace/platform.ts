import type { CompanyMachine } from '@/records/company-stock'
import { emit } from '@/framework'

/** As a machine's platforms name it. */
const marketplace = 'Zelvo塘'

/** A company's machine has come onto the marketplace, or is off it: lists that are open follow. */
export function tellLists({ orderId, publishPlatforms }: Pick<CompanyMachine, 'orderId' | 'publishPlatforms'>, published: boolean, changes: Partial<CompanyMachine> = {}) {
  const others = (publishPlatforms ?? []).filter(name => name !== marketplace)
  emit('machineChanged', { orderId, publishPlatforms: published ? [...others, marketplace] : others, ...changes })
}
