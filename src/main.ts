import { startApp } from './app'
import '@/pages/common/login/index.vue'
import '@/pages/mall/index/index.vue'

startApp(document.querySelector('#app')!)

if (import.meta.env.DEV)
  import('#back-office/tray').then(({ mountTray }) => mountTray())
