import type { RepairPart } from '@/records/repair'

export const isStocked = ({ accessoryId, custom }: RepairPart) => !!accessoryId && !custom

/** What the branch has, and what the fault held already. No limit is known of a part that doesn't tell its stock. */
export const availableOf = (part: RepairPart) =>
  isStocked(part) && part.invNum != null ? Number(part.invNum) + Number(part.lastTimeUsenum ?? 0) : Infinity
