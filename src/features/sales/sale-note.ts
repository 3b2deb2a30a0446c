import type { Id } from '@/records/reply'
import { useShare } from '@/composables/useShare'

/** Sends a customer the note of a sale, which names all that went out in it. */
export function useSaleNote() {
  const { sendCard } = useShare()
  return (sellParentNo: Id, customer?: string | null) => sendCard({
    title: [customer, '请查看核对您的销售单'].filter(Boolean).join('，'),
    path: 'pages-repairing/share-start-detail/index',
    query: { sellParentNo },
    fixed: 'saleNote',
  })
}
