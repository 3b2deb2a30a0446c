import { useScreen } from '@/framework'
import { storage } from '@/platform/storage'

/** The way to the billing tab's repairs. What was begun there stays. */
export function useRepairSection() {
  const { switchTab } = useScreen()
  return () => {
    storage.set('switchStartIndex', '2')
    return switchTab('/pages/start/index/index')
  }
}
