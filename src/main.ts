/*
 * Starts the app on the page's #app element, and in development adds a tray to it.
 */
import { startApp } from './app'

startApp(document.querySelector('#app')!)

if (import.meta.env.DEV)
  import('#back-office/tray').then(({ mountTray }) => mountTray())
