/*
 * Runs the platform modules as if on an iPhone, inside a browser. A faked `window.Capacitor`
 * routes plugin calls to `answers`, which works on two maps in place of the plain storage and the
 * keychain and notes requests, documents and writes for the tests to compare. The fake must stand
 * before `device.ts` is loaded, because `isNative` is settled at that moment; that is why the
 * tests import the modules inside their bodies. Those modules, and the maps, are shared by all
 * tests here.
 */
import { expect, test, vi } from 'vitest'
import { commands } from 'vitest/browser'

/**
 * Tests fill and read both maps directly, to set up what an earlier run left behind and to see
 * what really arrived.
 */
const preferences = new Map<string, string>()
const keychain = new Map<string, { data: string, access?: number }>()

/** Stands for the native side of an iPhone: what each plugin method answers. */
const answers: Record<string, Record<string, (options: any) => unknown>> = {
  Preferences: {
    keys: () => ({ keys: [...preferences.keys()] }),
    get: ({ key }) => ({ value: preferences.get(key) }),
    set({ key, value }) {
      // This one key fails, to show what a failed write does to its neighbours in the queue.
      if (key === 'large')
        throw new Error('Disk full')
      preferences.set(key, value)
    },
    remove: ({ key }) => void preferences.delete(key),
  },
  SecureStorage: {
    internalGetItem({ prefixedKey }) {
      if (prefixedKey.endsWith('store-account'))
        throw new Error('The key is gone')
      return { data: keychain.get(prefixedKey)?.data ?? null }
    },
    internalSetItem: ({ prefixedKey, data, access }) => void keychain.set(prefixedKey, { data, access }),
    internalRemoveItem: ({ prefixedKey }) => ({ success: keychain.delete(prefixedKey) }),
  },
  Camera: {
    // The codes here must be those that `camera.ts` gives to `cancelled`; with any other the error
    // would be thrown on.
    takePhoto: () => Promise.reject(Object.assign(new Error('Cancelled'), { code: 'OS-PLUG-CAMR-0006' })),
    recordVideo: () => Promise.reject(Object.assign(new Error('Cancelled'), { code: 'OS-PLUG-CAMR-0017' })),
    // `mediaType` serves as the index: 0 gives a photo, 1 a video.
    chooseFromGallery: ({ mediaType }) => ({ results: [{ webPath: ['photo', 'video'][mediaType] }] }),
  },
  CapacitorBarcodeScanner: { scanBarcode: () => Promise.reject(Object.assign(new Error('No permission'), { code: 'OS-PLUG-BARC-0007' })) },
  Shell: {
    request(options) {
      requests.push(options)
      if (options.address.endsWith('/unreachable'))
        throw new Error('No answer')
      // The number lies beyond 2^53, so parsing and writing it again on the way would change its
      // last digits.
      return { text: '{"data":1234567890123456789,"msg":"成功"}' }
    },
  },
  FileViewer: {
    openDocumentFromUrl({ url }) {
      documents.push(url)
    },
  },
  Geolocation: { getCurrentPosition: () => ({ coords: { latitude: 39.90734, longitude: 116.39089 } }) },
}
/** `kSecAttrAccessibleAfterFirstUnlockThisDeviceOnly`: no backup has it. */
const onlyHere = 3
const written: string[] = []
const documents: string[] = []
const requests: { method: string, address: string, headers: Record<string, string>, body?: string }[] = []

Object.assign(window, {
  webkit: { messageHandlers: { bridge: {} } },
  Capacitor: {
    isNativePlatform: () => true,
    getPlatform: () => 'ios',
    PluginHeaders: Object.entries(answers).map(([name, methods]) =>
      ({ name, methods: Object.keys(methods).map(method => ({ name: method, rtype: 'promise' })) })),
    async nativePromise(plugin: string, method: string, options: { key?: string, value?: string }) {
      // Awaited before the note is taken, so a write that failed never appears in `written`.
      const answer = await answers[plugin]![method]!(options)
      if (['set', 'remove'].includes(method))
        written.push(`${method} ${options.key} ${options.value ?? ''}`.trim())
      return answer
    },
  },
})

test('what is stored lands in order, and one failure holds up nothing', async () => {
  preferences.set('name', 'an older version wrote plain text')
  const { loadStorage, storage } = await import('./storage')
  await loadStorage()
  expect(storage.get('name')).toBe('an older version wrote plain text')

  const draft = { count: 1 }
  // Nobody awaits these three. The failure of `large` must neither stop the removal after it nor
  // surface as an unhandled rejection.
  storage.set('draft', draft)
  storage.set('large', draft)
  storage.remove('name')
  // Neither change may reach the store: it keeps the text made at `set`, and `get` parses a fresh
  // copy.
  draft.count = 2
  storage.get<typeof draft>('draft')!.count = 3
  expect(storage.get('draft')).toEqual({ count: 1 })

  // Writes go in turn, so awaiting this one also waits for those before it.
  await storage.set('draft', draft)
  expect(written).toEqual(['set draft {"count":1}', 'remove name', 'set draft {"count":2}'])
  await expect(storage.set('large', draft)).rejects.toThrow('Disk full')
})

test('a secret that can no longer be read is as good as none', async () => {
  keychain.set('capacitor-storage_company-account', { data: '{"password":"123456"}' })
  const { loadProtected, protectedStorage } = await import('./protected-storage')
  await loadProtected(['store-account', 'company-account'])
  // The failing account must not keep the other from loading.
  expect(protectedStorage.get('store-account')).toBeUndefined()
  expect(protectedStorage.get('company-account')).toEqual({ password: '123456' })
})

test.each([
  ['the last version kept it in the plain storage', true],
  ['the keychain has it', false],
])('the session of an iPhone when %s', async (_, plain) => {
  const [{ loadStorage }, { loadProtected }, { keptToken }] = await Promise.all([import('./storage'), import('./protected-storage'), import('./session-token')])
  // The modules stay loaded from earlier tests, so emptying the maps isn't enough: loading again
  // replaces what they hold in memory.
  preferences.clear()
  keychain.clear()
  if (plain)
    preferences.set('token', '"abc"')
  else
    keychain.set('capacitor-storage_token', { data: '"abc"', access: onlyHere })
  await Promise.all([loadStorage(), loadProtected(['token'])])

  expect(keptToken('token')).toBe('abc')
  // The move to the keychain may still be under way when the token is returned. Both cases must
  // end alike: nothing in the plain storage, and a keychain entry that no backup takes along.
  await vi.waitFor(() => expect([preferences.has('token'), keychain.get('capacitor-storage_token')])
    .toEqual([false, { data: '"abc"', access: onlyHere }]))
})

test('cancelling is no failure, a refused permission is one', async () => {
  const [{ takePhoto, recordVideo }, { scanCode }] = await Promise.all([import('./camera'), import('./scanner')])
  expect([await takePhoto(), await recordVideo()]).toEqual([undefined, undefined])
  await expect(scanCode()).rejects.toThrow('No permission')
})

test('the album offers photos or videos', async () => {
  const { choosePhotos, chooseVideo } = await import('./camera')
  expect([await choosePhotos(2), await chooseVideo()]).toEqual([['photo'], 'video'])
})

test('the phone sends what the app gives, byte for byte, and the answer comes back as it was', async () => {
  const { nativeFetch } = await import('./http')
  const json = '{"id":1234567890123456789,"name":"手机"}'
  // Covers all 256 byte values, many of which aren't valid UTF-8 in this order, so a detour
  // through text would spoil them.
  const photo = Uint8Array.from({ length: 70_000 }, (_, i) => i % 256)
  const form = new FormData()
  form.append('type', '凭证 "1"\r\n第二行')
  form.append('file', new File([photo], '照片.png', { type: 'image/png' }))
  // Quotes and line breaks in names would break the part's header, so they travel as %22, %0D and
  // %0A. Without a type the file goes as `application/octet-stream`.
  form.append('正面"\r\n', new File(['第二张'], '"A"\r\n照片'))

  const answer = await nativeFetch('https://shop.example/a?b=1', { headers: { Authorization: '' } })
  expect(await answer.text()).toBe('{"data":1234567890123456789,"msg":"成功"}')
  await nativeFetch('https://shop.example/b', { method: 'DELETE', body: json, headers: { 'Content-Type': 'application/json' } })
  await nativeFetch('https://shop.example/c', { method: 'POST', body: form, headers: {} })
  await expect(nativeFetch('https://shop.example/unreachable', {})).rejects.toThrow('No answer')

  const [plain, withJson, withForm] = requests
  expect(plain).toEqual({ method: 'GET', address: 'https://shop.example/a?b=1', headers: { Authorization: '' }, body: undefined })

  // `atob` gives one character per byte, so the character codes are the bytes.
  const bytes = ({ body }: typeof requests[number]) => Uint8Array.from(atob(body!), character => character.charCodeAt(0))
  expect(withJson).toMatchObject({ method: 'DELETE', headers: { 'Content-Type': 'application/json' } })
  expect(new TextDecoder().decode(bytes(withJson!))).toBe(json)
  expect(await commands.readForm(withForm!.headers['Content-Type']!, [...bytes(withForm!)])).toEqual([
    ['type', '凭证 "1"\r\n第二行'],
    ['file', ['照片.png', 'image/png', [...photo]]],
    ['正面"\r\n', ['"A"\r\n照片', 'application/octet-stream', [...new TextEncoder().encode('第二张')]]],
  ])
})

test('only documents on the web are opened', async () => {
  const { openDocument } = await import('./links')
  await openDocument('https://zelvo.example/proof.pdf')
  // Falls through to `openLink`, which refuses the scheme, so the viewer never hears of it.
  await expect(openDocument('file:///data/secrets.pdf')).rejects.toThrow('Not a web address')
  expect(documents).toEqual(['https://zelvo.example/proof.pdf'])
})

test('positions are those of Chinese maps', async () => {
  const { currentPosition } = await import('./location')
  const { latitude, longitude } = await currentPosition()
  // The shift is about 0.0014 degrees north and 0.0062 east, far more than the 0.00005 allowed
  // here, so unconverted coordinates would fail.
  expect(latitude).toBeCloseTo(39.90874, 4)
  expect(longitude).toBeCloseTo(116.39713, 4)
})

test('a swipe from the left edge goes back', async () => {
  const { onSystemBack } = await import('./runtime')
  let backs = 0
  const stop = onSystemBack(() => backs++)

  // Returns the running count, so a gesture that is ignored leaves it at 1.
  function swipe([fromX, fromY]: [number, number], [toX, toY]: [number, number]) {
    const touch = (clientX: number, clientY: number) => new Touch({ identifier: 1, target: document.body, clientX, clientY })
    const start = touch(fromX, fromY)
    document.body.dispatchEvent(new TouchEvent('touchstart', { bubbles: true, touches: [start], changedTouches: [start] }))
    document.body.dispatchEvent(new TouchEvent('touchend', { bubbles: true, changedTouches: [touch(toX, toY)] }))
    return backs
  }

  expect(swipe([10, 300], [200, 320])).toBe(1)
  expect(swipe([60, 300], [300, 300]), 'from the middle').toBe(1)
  expect(swipe([10, 300], [70, 300]), 'too short').toBe(1)
  // Goes 110 to the right but 300 down, so it counts as scrolling although it starts at the edge.
  expect(swipe([10, 100], [120, 400]), 'a scroll').toBe(1)
  stop()
  expect(swipe([10, 300], [200, 300]), 'stopped').toBe(1)
})
