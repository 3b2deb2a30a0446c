import type { Route } from '@/framework'
import { createPinia } from 'pinia'
import { prepare, relaunch, showAgain, userBack } from '@/framework/stack'
import { startFrame } from '@/framework/start'
import { finishInstallation } from '@/platform/app-package'
import { loadDeviceId, loadSystemInformation } from '@/platform/device'
import { loadProtected } from '@/platform/protected-storage'
import { leaveApp, onBackground, onForeground, onSystemBack } from '@/platform/runtime'
import { loadStorage } from '@/platform/storage'
import { isSignedIn, protectedKeys, useCompanyAuthStore, useStoreAuthStore } from '@/store/modules/auth'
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

/** Where the entry screen will most likely lead: a company's menu begins as it did last time. */
function nextScreen(): Route {
  if (useStoreAuthStore().isLogin)
    return '/pages/mall/index/index'
  return useCompanyAuthStore().isLogin ? (useCompanyUserInfoStore().routers[0]?.path?.split('?')[0] || '/pages/common/init/index') as Route : '/pages/common/login/index'
}

/** Starts the app afresh from what the phone has stored; returns what ends it. */
export async function startApp(element: Element) {
  // The stores read their keys when they are created, and native storage answers later.
  await Promise.all([loadStorage(), loadProtected(protectedKeys), loadSystemInformation()])
  await finishInstallation()

  const stops = [
    startFrame(element, {
      screens: {
        'pages': async () => mainScreens,
        'pages-store': async () => (await import('./screens/store')).default,
        'pages-company': async () => (await import('./screens/company')).default,
      },
      identity,
      leaveApp,
    }, createPinia()),
    onSystemBack(() => userBack('system')),
    onBackground(hide),
    onForeground(() => {
      show()
      showAgain()
    }),
  ]
  launch()
  show()
  if (isSignedIn())
    await loadDeviceId()
  prepare(nextScreen())
  await relaunch('/pages/common/init/index')

  return () => stops.forEach(stop => stop())
}
