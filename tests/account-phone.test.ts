import { expect, test, vi } from 'vitest'
import { launch, screen, shown, signInByHand } from './launch'

/** Stands for a phone's native side, which is there before the app. */
const phone = vi.hoisted(() => {
  const preferences = new Map<string, string>()
  const keychain = new Map<string, string>()
  const calls: string[] = []
  const faults = { keepsSecrets: false }
  const answers: Record<string, Record<string, (options: any) => unknown>> = {
    Preferences: {
      keys: () => ({ keys: [...preferences.keys()] }),
      get: ({ key }) => ({ value: preferences.get(key) ?? null }),
      set: ({ key, value }) => void preferences.set(key, value),
      remove: ({ key }) => void preferences.delete(key),
      clear: () => preferences.clear(),
    },
    SecureStorage: {
      internalGetItem: ({ prefixedKey }) => ({ data: keychain.get(prefixedKey) ?? null }),
      internalSetItem: ({ prefixedKey, data }) => void keychain.set(prefixedKey, data),
      internalRemoveItem: ({ prefixedKey }) => ({ success: keychain.delete(prefixedKey) }),
      internalClearItemsWithPrefix: () => faults.keepsSecrets ? Promise.reject(new Error('Keychain error')) : keychain.clear(),
    },
    App: { getInfo: () => ({ version: '2.9.10' }), addListener: () => 'listener', removeListener() {} },
    Device: { getInfo: () => ({ model: 'iPhone15,2', osVersion: '17.5' }), getId: () => ({ identifier: 'the-only-one' }) },
    Network: { getStatus: () => ({ connectionType: 'wifi' }) },
    PushNotifications: { addListener: () => 'listener', requestPermissions: () => ({ receive: 'granted' }), register() {} },
    Shell: { hasPushService: () => ({ available: true }) },
    Geolocation: { getCurrentPosition: () => Promise.reject(new Error('No permission')) },
  }
  const native = async (plugin: string, method: string, options: unknown) => {
    calls.push(`${plugin}.${method}`)
    return answers[plugin]![method]!(options)
  }
  Object.assign(window, {
    webkit: { messageHandlers: { bridge: {} } },
    Capacitor: {
      isNativePlatform: () => true,
      PluginHeaders: Object.entries(answers).map(([name, methods]) =>
        ({ name, methods: Object.keys(methods).map(method => ({ name: method, rtype: 'promise' })) })),
      nativePromise: native,
      nativeCallback: native,
    },
  })
  return { preferences, keychain, calls, faults }
})

/** By this the libraries know Android. */
const become = (system: 'ios' | 'android') => Object.assign(window, { androidBridge: system === 'android' ? {} : undefined })

const asksToSignIn = () => expect.element(screen.getByPlaceholder('请输入密码')).toBeVisible()

test('what tells a phone from others leaves it only with a sign-in, and again when the signed-in user starts', async () => {
  become('ios')
  phone.preferences.clear()
  const { backOffice, restart } = await launch()
  const told = () => backOffice.requests.map(({ path, headers }) => [path, decodeURIComponent(headers.plattype ?? '').includes('the-only-one')] as const)
  const identifying = () => phone.calls.filter(call => /getId|PushNotifications/.test(call))

  await vi.waitFor(() => expect(told()).toContainEqual([expect.stringContaining('getVersionUpdate'), false]))
  expect(identifying()).toEqual([])

  await screen.getByText('企业版').click()
  await screen.getByPlaceholder('请输入账号').fill('demo')
  await screen.getByPlaceholder('请输入密码').fill('123456')
  await screen.getByText('登录', { exact: true }).click()
  await shown('同意并登录')
  expect(identifying()).toEqual([])
  await screen.getByText('同意并登录').click()
  await shown('主要功能')
  expect(told()).toContainEqual(['/auth/login', true])
  await vi.waitFor(() => expect(identifying()).toContain('PushNotifications.register'))

  backOffice.requests.length = phone.calls.length = 0
  await restart()
  await shown('主要功能')
  // The first question of a start.
  expect(told().find(([path]) => path.endsWith('getRoutersNew'))).toEqual([expect.anything(), true])
  await vi.waitFor(() => expect(identifying()).toContain('PushNotifications.register'))
})

test.each([
  ['ios', 'the app was deleted', 'empty'],
  ['ios', 'the app was deleted and the keychain refuses to be emptied', 'empty'],
  ['ios', 'the app was updated', 'signed in'],
  ['ios', 'the app was updated after a sign-out', 'remembered'],
  ['android', 'the app was updated', 'signed in'],
  ['android', 'the app was updated after a sign-out', 'remembered'],
] as const)('on %s, when %s, the next start is: %s', async (system, event, start) => {
  become(system)
  phone.preferences.clear()
  const { restart } = await launch()
  await signInByHand('administrator')
  await shown('陈志强')
  await vi.waitFor(() => expect([...phone.keychain.keys()].join()).toMatch(/store-token.*store-accountInfo/))

  const [settings, secrets] = [new Map(phone.preferences), new Map(phone.keychain)]

  // An app that has ended writes nothing more.
  phone.keychain.clear()
  await restart()
  await asksToSignIn()
  phone.preferences.clear()

  for (const [key, secret] of secrets) {
    if (start !== 'remembered' || key.endsWith('accountInfo'))
      phone.keychain.set(key, secret)
  }
  if (start === 'signed in')
    settings.forEach((text, key) => key !== 'installed' && phone.preferences.set(key, text))
  // All that the last version leaves on an iPhone after a sign-out.
  if (system === 'ios' && event.includes('updated'))
    phone.preferences.set('backgroundTime', String(Date.now()))
  phone.faults.keepsSecrets = event.includes('refuses')
  await restart()

  if (start === 'signed in')
    return shown('陈志强')
  await asksToSignIn()
  await expect.element(screen.getByPlaceholder('请输入手机号')).toHaveValue(start === 'remembered' ? '13800138000' : '')
  await expect.element(screen.getByPlaceholder('请输入密码')).toHaveValue(start === 'remembered' ? '123456' : '')

  // What was found at one start isn't lost at the next.
  phone.faults.keepsSecrets = false
  await restart()
  await asksToSignIn()
  expect(phone.keychain.size > 0).toBe(start === 'remembered')
  await expect.element(screen.getByPlaceholder('请输入手机号')).toHaveValue(start === 'remembered' ? '13800138000' : '')
})
