import { createPinia, setActivePinia } from 'pinia'
import { createApp } from 'vue'
import AppFrame from '@/framework/components/AppFrame.vue'
import { fail, forgiveReported } from '@/framework/errors'
import { resetFeedback } from '@/framework/feedback'
import { relaunch, startStack, userBack } from '@/framework/stack'
import { loadSystemInformation } from '@/platform/device'
import { loadProtected } from '@/platform/protected-storage'
import { leaveApp, onBackground, onForeground, onSystemBack } from '@/platform/runtime'
import { loadStorage, storage } from '@/platform/storage'
import { accountKeys } from '@/store/modules/auth'
import { useCompanyUserInfoStore, useStoreUserInfoStore } from '@/store/modules/user-info'
import { hide, launch, show } from './lifecycle'
import mainScreens from './screens/main'
import './style.css'

/** Kept tab screens belong to one user; all visitors are one. */
function identity() {
  const store = useStoreUserInfoStore()
  const { tenantId, userId } = store.isVisitor ? useCompanyUserInfoStore().userInfo : store.userInfo
  return `${tenantId}/${userId}`
}

/** Where the entry screen will most likely lead is fetched while it still asks. */
function fetchNextScreen() {
  const next = storage.get('store-token') ? '/src/pages/mall/index/index.vue' : '/src/pages/common/login/index.vue'
  if (!storage.get('company-token'))
    mainScreens[next]().catch(() => {})
}

/** Starts the app afresh from what the phone has stored; returns what ends it. */
export async function startApp(element: Element) {
  // The stores read their keys when they are created, and native storage answers later.
  await Promise.all([loadStorage(), loadProtected(accountKeys), loadSystemInformation()])

  const app = createApp(AppFrame)
  const pinia = createPinia()
  app.use(pinia)
  setActivePinia(pinia)
  app.config.errorHandler = fail

  resetFeedback()
  startStack({
    screens: {
      'pages': async () => mainScreens,
      'pages-store': async () => (await import('./screens/store')).default,
      'pages-company': async () => (await import('./screens/company')).default,
    },
    identity,
    leaveApp,
  })

  const stops = [forgiveReported(), onSystemBack(() => userBack('system')), onBackground(hide), onForeground(show)]
  fetchNextScreen()
  app.mount(element)
  launch()
  show()
  await relaunch('/pages/common/init/index')

  return () => {
    stops.forEach(stop => stop())
    app.unmount()
  }
}
