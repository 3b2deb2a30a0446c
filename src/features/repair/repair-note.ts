import type { Id } from '@/records/reply'
import { useShare } from '@/composables/useShare'

/** Sends a customer their repair order. */
export function useRepairNote() {
  const { sendCard } = useShare()
  return (orderId: Id, customer?: string | null) => sendCard({
    title: [customer, '请查看核对您的维修单'].filter(Boolean).join('，'),
    path: 'pages-repairing/share-repair-detail/index',
    query: { orderId },
    fixed: 'repairOrder',
  })
}
