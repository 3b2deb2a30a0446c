import type { Edition } from '../edition'
import type { Id } from '@/records/reply'
import { toast, useScreen } from '@/framework'

/** The way from a sold machine to the quality report that it was listed with. Its `machineId` names the listing. */
export function useListingReport(edition: Edition) {
  const { open } = useScreen()
  return ({ machineId }: { machineId?: Id | null }) => machineId
    ? open(edition.screen('tongshou/quality/index'), { platProductId: machineId })
    : toast('缺少machineId')
}
