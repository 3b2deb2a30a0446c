/*
 * Holds the tab chosen for login and stores each choice. Without a stored one it is "2"; `String`
 * turns a stored number into text.
 */
import { defineStore } from 'pinia'
import { ref } from 'vue'
import { storage } from '@/platform/storage'

/** "2" is the store edition, "1" the company edition. */
export type LoginTab = '1' | '2'

export const useLoginTabActiveStore = defineStore('login-tab-active-store', () => {
  const active = ref(String(storage.get('login-tab-active') ?? '2') as LoginTab)

  function update(tab: LoginTab) {
    active.value = tab
    storage.set('login-tab-active', tab)
  }

  return { active, update }
})
