import type { RepairPart } from '@/records/repair'

export const isStocked = ({ accessoryId, custom }: RepairPart) => !!accessoryId && !custom

/** What the branch has, and what the fault held already. */
export const availableOf = ({ invNum, lastTimeUsenum }: RepairPart) => Number(invNum ?? 0) + Number(lastTimeUsenum ?? 0)
