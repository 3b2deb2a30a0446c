import { isNative, system } from './device'

let listening = false

/** At the sign-in, and each time the app comes to the front while somebody is signed in: it asks them, and registers the phone. Never rejects: the app works without push, too. */
export async function startPush() {
  if (!isNative)
    return console.log('Push: none in a browser')
  try {
    if (system() === 'android') {
      const { Shell } = await import('./shell')
      const { available } = await Shell.hasPushService()
      if (!available)
        return console.log('Push: no service in this build')
    }

    const { PushNotifications } = await import('@capacitor/push-notifications')
    if (!listening) {
      listening = true
      await PushNotifications.addListener('registration', ({ value }) => console.log('Push: connected, registration id', value))
      await PushNotifications.addListener('registrationError', ({ error }) => console.log('Push: not connected,', error))
      await PushNotifications.requestPermissions()
    }
    await PushNotifications.register()
  }
  catch (error) {
    console.error('Push did not start:', error)
  }
}
