/*
 * Runs the platform modules in a browser without Capacitor, so that `isNative` is false and the
 * web fallbacks answer. The tests act as the user or the browser would, with history steps,
 * visibility events and file choices, then look at what the modules pass on. The modules are
 * loaded once, so storage and `standIn.departures` carry over from one test to the next.
 */
import { expect, test, vi } from 'vitest'
import { choosePhotos, takePhoto } from './camera'
import { openLink } from './links'
import { onBackground, onForeground, onSystemBack } from './runtime'
import { standIn } from './stand-in'
import { loadStorage, storage } from './storage'

test('stored values survive a reload', async () => {
  await storage.set('user', { name: '小王' })
  // Setting undefined removes the key.
  await storage.set('forgotten', undefined)
  localStorage.setItem('text', 'no JSON')
  await loadStorage()
  expect([storage.get('user'), storage.get('text'), storage.get('forgotten')]).toEqual([{ name: '小王' }, 'no JSON', undefined])
})

test('the back button goes back again and again without leaving the page', async () => {
  const back = vi.fn()
  const stop = onSystemBack(back)
  // Several rounds, because a handler that used up its history entry would pass the first.
  // `history.back()` works asynchronously, hence the waiting.
  for (const times of [1, 2, 3]) {
    history.back()
    await vi.waitFor(() => expect(back).toHaveBeenCalledTimes(times))
  }
  stop()
})

test('background and foreground take turns', () => {
  const seen: string[] = []
  const stops = [onBackground(() => seen.push('background')), onForeground(() => seen.push('foreground'))]
  const hidden = vi.spyOn(document, 'hidden', 'get')
  // Only changes count: the first false and the second true add nothing to `seen`.
  for (const now of [false, true, true, false]) {
    hidden.mockReturnValue(now)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  expect(seen).toEqual(['background', 'foreground'])
  hidden.mockRestore()
  stops.forEach(stop => stop())
})

test('only web addresses open', async () => {
  // The first two parse as URLs with another scheme; the last two don't parse at all.
  for (const address of ['javascript:alert(1)', 'tel:110', 'zelvo.example', ''])
    await expect(openLink(address)).rejects.toThrow('Not a web address')
  await openLink('https://zelvo.example/a')
  // Matching an array also compares its length, so the refused addresses must have left no
  // departure.
  expect(standIn.departures).toMatchObject([{ kind: 'link', text: 'https://zelvo.example/a' }])
})

test('pictures come from the file dialog', async () => {
  const input = () => document.querySelector<HTMLInputElement>('input[type=file]')!
  // Not awaited yet: the input is in the page as soon as the call returns, and the promise waits
  // for its event.
  const chosen = choosePhotos(2)
  const files = new DataTransfer()
  for (const name of ['one', 'two', 'three'])
    files.items.add(new File([name], `${name}.jpg`))
  input().files = files.files
  input().dispatchEvent(new Event('change'))
  const addresses = await chosen
  expect(await Promise.all(addresses.map(async address => (await fetch(address)).text()))).toEqual(['one', 'two'])

  const photo = takePhoto()
  input().dispatchEvent(new Event('cancel'))
  expect(await photo).toBeUndefined()
  expect(input()).toBeNull()
})

test.each([
  ['new enough stays', true, 'about:blank'],
  ['too old leads to the page that says what to update', false, '/old-engine.html'],
])('an engine that is %s', async (_, able, leadsTo) => {
  // A frame has its own `CSS` and location, so neither the faked answer nor the redirect touches
  // the test page.
  const frame = document.body.appendChild(document.createElement('iframe'))
  const page = frame.contentWindow as Window & typeof globalThis
  page.CSS.supports = () => able
  const script = page.document.createElement('script')
  script.src = '/engine.js'
  // Without a redirect the script's load is the end; with one, the frame loads again.
  const done = new Promise(resolve => able ? script.onload = resolve : frame.onload = resolve)
  page.document.head.append(script)
  await done
  expect(page.location.href).toMatch(new RegExp(`${leadsTo}$`))
  frame.remove()
})
