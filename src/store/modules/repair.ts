import { defineStore } from 'pinia'
import { ref } from 'vue'
import { storage } from '@/platform/storage'

/** Tells the billing tab that a repair order has just been created, so that its form begins afresh. */
export const useStoreRepairStore = defineStore('store-repair-store', () => {
  const repairStatus = ref(storage.get<boolean>('store-repair') ?? false)
  return {
    repairStatus,
    updateRepairStatus: () => repairStatus.value = true,
    clearRepairStatus: () => repairStatus.value = false,
  }
})
