/*
 * Tells, per edition, whether a category is among 1, 2 and 3. Ids may be text: "2" is found as 2,
 * while empty or zero ids are refused.
 */
import { defineStore } from 'pinia'
import { ref } from 'vue'

/** Only machines of these categories have quality reports. */
const defineQualityCategoryStore = <Name extends string>(name: Name) => defineStore(name, () => {
  const openCategory = ref([1, 2, 3])
  return {
    openCategory,
    isOpenCategory: (categoryId: unknown) => !!categoryId && openCategory.value.includes(Number(categoryId)),
  }
})

export const useStoreQualityCategoryStore = defineQualityCategoryStore('store-quality-category-store')
export const useCompanyQualityCategoryStore = defineQualityCategoryStore('company-quality-category-store')
