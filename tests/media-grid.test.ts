import type { MediaEntry } from '@/records/media'
import { expect, onTestFinished, test, vi } from 'vitest'
import { cdp, page, userEvent } from 'vitest/browser'
import { defineComponent, h, ref } from 'vue'
import ZvDragdropImg from '@/components/zv-dragdropImg/zv-dragdropImg.vue'
import { useUploads } from '@/composables/useUploads'
import { userBack } from '@/framework/stack'
import { giveFiles } from './files'
import { launchScreens, screen } from './launch'

/** A picture that tells its name in its address. */
const address = (name: string) => `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9" id="${name}"/>`
const stored = (name: string): MediaEntry => ({ url: address(name), thumb: address(name), type: 'image', status: 'success' })
const nameOf = (text?: string | null) => /id="(.+)"/.exec(text ?? '')?.[1] ?? 'new'

/** A screen with the grid and its list; uploads answer when the test says so. */
async function show(names: string, props: object = {}) {
  const media = ref(Array.from(names, stored))
  const { backOffice } = await launchScreens({
    '/pages/common/login/index': defineComponent(() => () => h('div', { style: 'height: 2000px' }, [
      h(ZvDragdropImg, { 'modelValue': media.value, 'onUpdate:modelValue': (now: MediaEntry[]) => media.value = now, 'number': 12, 'videoDisabled': false, ...props }),
    ])),
  })
  const uploads = new Map<string, (name?: string) => void>()
  backOffice.answer('POST', '/third/api/common/hw_obs/uploadFile', async (_, { body }) => {
    const text = await body.file.text()
    const name = await new Promise<string | undefined>(resolve => uploads.set(text, resolve))
    return name ? { code: 200, data: { url: address(name) } } : { code: 500, msg: '存储已满' }
  })
  return { media, uploads, names: () => media.value.map(({ url }) => nameOf(url)).join('') }
}

/** Chooses a row of the drawer, and then files in the phone's own dialog. */
async function pick(source: string, ...contents: string[]) {
  giveFiles(...contents.map(content => new File([content], 'picked')))
  await screen.getByLabelText('添加').click()
  await screen.getByText(source).click()
}

/** As a person sees them: row by row, from the left. */
function seenNames() {
  const place = (element: Element) => {
    const { left, top } = element.getBoundingClientRect()
    return Math.round(top) * 1000 + left
  }
  const pictures = Array.from(document.querySelectorAll('img[alt=照片]'))
  return pictures.sort((one, other) => place(one) - place(other)).map(image => nameOf(decodeURIComponent(image.getAttribute('src')!))).join('')
}
const tile = (name: string) => page.elementLocator(Array.from(document.querySelectorAll('img[alt=照片]')).find(image => nameOf(image.getAttribute('src')) === name)!)

test('a pick adds what the limit allows, and a file that is too large stays out', async () => {
  const { media } = await show('abcdefghij')
  await pick('相册选照片', 'x'.repeat(10_000_001), '1')
  await expect.element(screen.getByRole('alert')).toHaveTextContent('文件大小最大10MB')
  await expect.poll(() => media.value.length).toBe(11)
  await pick('相册选照片', '2', '3', '4')
  await expect.poll(() => media.value.length).toBe(12)
  await expect.element(screen.getByLabelText('添加')).not.toBeInTheDocument()
  await screen.getByLabelText('删除').first().click()
  await expect.element(screen.getByLabelText('添加')).toBeVisible()
})

test('each upload ends at its own entry, whatever became of the list', async () => {
  const { media, uploads, names } = await show('ab')
  await pick('相册选照片', '1', '2', '3', '4')
  await expect.poll(() => uploads.size).toBe(4)
  expect(media.value.slice(2)).toEqual(Array.from({ length: 4 }, () => ({ url: '', thumb: expect.stringMatching(/^blob:/), type: 'image', status: 'uploading' })))

  await screen.getByLabelText('删除').nth(2).click()
  media.value = JSON.parse(JSON.stringify([...media.value].reverse()))
  uploads.get('3')!('C')
  uploads.get('1')!('A')
  uploads.get('4')!('D')
  uploads.get('2')!()
  await expect.poll(names).toBe('DCnewba')
  expect(media.value.map(({ status }) => status)).toEqual(['success', 'success', 'failed', 'success', 'success'])
  expect(media.value[0]).toEqual(stored('D'))
  await expect.element(screen.getByText('失败')).toBeVisible()
})

test('a deletion tells what remains, and a list from outside shows at once', async () => {
  const deleted = vi.fn()
  const { media, names } = await show('abc', { onDelete: deleted })
  await screen.getByLabelText('删除').nth(1).click()
  expect(deleted.mock.calls[0][0]).toMatchObject([{ src: address('a') }, { src: address('c') }])
  expect(names()).toBe('ac')
  media.value = Array.from('xyz', stored)
  await expect.poll(seenNames).toBe('xyz')
})

test.each([
  [true, ['拍照片', '相册选照片'], 220],
  [false, ['拍照片', '相册选照片', '拍视频', '相册选视频'], 450],
])('the drawer with videos disabled: %s', async (videoDisabled, rows, height) => {
  await show('', { videoDisabled })
  await screen.getByLabelText('添加').click()
  const drawer = (await screen.getByText('拍照片').findElement()).parentElement!
  expect(Array.from(drawer.children, ({ textContent }) => textContent)).toEqual(rows)
  await expect.poll(() => Math.round(drawer.getBoundingClientRect().height / innerWidth * 750)).toBe(height)
})

test('a tap looks closer, and a back returns to the grid', async () => {
  const { media, uploads } = await show('ab')
  await pick('相册选视频', 'film')
  await expect.poll(() => uploads.size).toBe(1)
  await screen.getByText('视频', { exact: true }).click()
  expect(document.querySelector('video')!.src).toBe(media.value[2].thumb)
  await userBack('system')
  await expect.poll(() => document.querySelector('video')).toBeNull()

  await tile('b').click()
  await expect.element(screen.getByText('2 / 2')).toBeVisible()
  await userBack('system')
  await expect.element(screen.getByText('2 / 2')).not.toBeInTheDocument()
})

test('a mouse puts the tiles in order', async () => {
  const { names } = await show('abcdef')
  await userEvent.dragAndDrop(tile('f'), tile('b'))
  expect(names()).toBe('afbcde')
  await expect.poll(seenNames).toBe('afbcde')
  await userEvent.dragAndDrop(tile('a'), tile('c'))
  await expect.poll(seenNames).toBe('fbcade')
  expect(names()).toBe('fbcade')
})

/** A finger of the browser itself, with all that follows from it: scrolling, cancelled pointers, clicks. */
async function swipe(from: DOMRect, right: number, down: number, rest: number) {
  const frame = window.frameElement!.getBoundingClientRect()
  const scale = frame.width / innerWidth
  const at = (part: number) => [{
    x: frame.left + (from.left + from.width / 2 + right * part) * scale,
    y: frame.top + (from.top + from.height / 2 + down * part) * scale,
  }]
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: ReturnType<typeof at>) =>
    cdp().send('Input.dispatchTouchEvent', { type, touchPoints })

  // On a busy machine the browser's touches come late: how long the finger rests is not left to the clock.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  await touch('touchStart', at(0))
  vi.advanceTimersByTime(rest)
  for (const part of [0.2, 0.4, 0.6, 0.8, 1])
    await touch('touchMove', at(part))
  await touch('touchEnd', [])
  vi.useRealTimers()
}

test.each([
  ['moves up at once: the screen scrolls', { right: 0, down: -1, rest: 0 }, 'abcdef', true],
  ['rests before it moves up: the tile goes along', { right: 0, down: -1, rest: 400 }, 'afbcde', false],
  ['moves sideways: the tile goes along', { right: -1, down: 0, rest: 0 }, 'abcdfe', false],
])('a finger on a tile %s', async (_, { right, down, rest }, order, scrolls) => {
  const { names } = await show('abcdef')
  const box = tile('f').element().getBoundingClientRect()
  await swipe(box, right * box.width, down * box.height, rest)
  await expect.poll(seenNames).toBe(order)
  expect(names()).toBe(order)
  expect(tile('a').element().getBoundingClientRect().top < 0).toBe(scrolls)
})

test('uploads in turn wait for each other, and a file without an address has failed', async () => {
  const reported = vi.spyOn(window, 'reportError').mockImplementation(() => {})
  const photos = ref<MediaEntry[]>([])
  const states: string[] = []
  const upload = async () => {
    states.push(photos.value.map(({ status }) => status).join())
    return { code: 200, data: { url: states.length === 1 ? '' : 'stored' } }
  }
  await useUploads(photos, { upload, inTurn: true, limit: 2 }).add(['data:,1', 'data:,2', 'data:,3'])
  expect(states).toEqual(['uploading,uploading', 'failed,uploading'])
  expect(photos.value).toEqual([
    { url: '', thumb: 'data:,1', type: 'image', status: 'failed' },
    { url: 'stored', thumb: 'stored', type: 'image', status: 'success' },
  ])
  expect(reported).toHaveBeenCalledOnce()
})
