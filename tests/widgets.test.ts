/*
 * Tries single components in a real browser, where layout, focus, caret and stacking count. Most
 * tests put their component in place of the login screen through show and hold its model in a ref,
 * so that an update goes out as an event and comes back as a prop, as in a real parent. The others
 * launch the app or their own screens, with back office answers they control. Results are read
 * from the page as a user meets it: field values, rectangles, or the topmost element at a point.
 */
import { Stepper } from 'vant'
import { expect, onTestFinished, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { defineComponent, h, nextTick, ref } from 'vue'
import PhotoPreview from '@/components/PhotoPreview.vue'
import TextField from '@/components/TextField.vue'
import ZvAdsorb from '@/components/zv-adsorb/zv-adsorb.vue'
import ZvImageVerifyCode from '@/components/zv-image-verify-code/zv-image-verify-code.vue'
import ZvLoading from '@/components/zv-loading/zv-loading.vue'
import ZvSegtab from '@/components/zv-segtab/zv-segtab.vue'
import { useElementRect } from '@/composables/useElementRect'
import { open, toast, wait } from '@/framework'
import TitleBar from '@/framework/components/TitleBar.vue'
import { topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { trimAmountInput } from '@/utils/common/amounts'
import { launch, launchScreens, screen } from './launch'

const route = '/pages/common/login/index'
/**
 * The render function runs again whenever a ref that it reads changes; that is what feeds a test's
 * new value back into the component.
 */
const show = (render: () => unknown) => launchScreens({ [route]: defineComponent(() => render as () => null) })

// Who takes part sees the number of new orders, or nothing at zero. Who doesn't is invited to sign
// up while registration is open; with 3 orders the count goes first, and with registration closed
// even those 3 stay hidden. Null answers count as not taking part and no orders.
test.each<[boolean | null, number | null, string, string]>([
  // Takes part in co-selling, new orders, registration open: the tag.
  [true, 0, 'true', ''],
  [true, 5, '', '新订单5个'],
  [false, 0, 'true', '一机六卖，抢先报名'],
  [false, 3, 'true', '新订单3个'],
  [false, 3, 'false', ''],
  [null, null, 'true', '一机六卖，抢先报名'],
])('company tab bar: co-selling %s, %s orders, open "%s" shows "%s"', async (isOpen, orders, registration, tag) => {
  const { backOffice } = await launch({
    as: 'company',
    before(backOffice) {
      backOffice.answer('GET', '/erp/syncSell/getSyncSellStatus', { code: 200, data: isOpen === null ? null : { isOpen } })
      backOffice.answer('GET', '/erp/syncSell/getOrderDeliveryCount', { code: 200, data: orders })
      backOffice.answer('GET', '/system/config/configKey/tongshou.open', { code: 200, msg: registration })
    },
  })
  // The tab itself stands before the answers are there.
  await expect.poll(() => backOffice.requests.some(({ path }) => path === '/system/config/configKey/tongshou.open')).toBe(true)
  // The poll above sees the request, not its answer. Without this pause the rows that expect no
  // tag would pass before a wrong one could appear.
  await new Promise(resolve => setTimeout(resolve, 50))
  // The tag and the tab's own label are read as one text, so blanks between them are removed
  // before comparing.
  await expect.poll(() => screen.getByRole('button', { name: /同售/ }).element().textContent!.replace(/\s/g, '')).toBe(`${tag}同售`)
  expect(screen.getByRole('alert').query()).toBeNull()
})

test('the tabs lie above an iPhone\'s home indicator, without an empty band below them', async () => {
  document.documentElement.style.setProperty('--safe-area-inset-bottom', '34px')
  // The style sits on the document itself and would move the layout of later tests; it is taken
  // off even if this one fails.
  onTestFinished(() => void document.documentElement.style.removeProperty('--safe-area-inset-bottom'))
  await launch({ as: 'company' })
  const { height, bottom } = (await screen.getByRole('button', { name: '库存' }).findElement()).getBoundingClientRect()
  // The button ends 19 px above the window's edge, less than the inset of 34, so the inset isn't
  // simply added as a band below.
  expect([height, innerHeight - bottom]).toEqual([75, 19])
})

test('the company\'s tabs and menus wait for no answer about co-selling', async () => {
  // This promise never settles, so whatever waits for the answer would never appear.
  await launch({ as: 'company', before: ({ answer }) => answer('GET', '/erp/syncSell/getSyncSellStatus', () => new Promise(() => {})) })
  await expect.element(screen.getByRole('button', { name: '同售' })).toBeVisible()
  await expect.element(screen.getByText('库管工作台')).toBeVisible()
})

const decimal = { inputmode: 'decimal', formatter: trimAmountInput }

// A loaded text may be longer than its limit: seven characters under a limit of 4 can be brought
// back to seven, not to eight. For a price just the digits before the point count: 2599.5 loses
// its 5, takes 7 and 8 as cents and drops the 9. In the loaded 99.5 the typed 1 is refused, and
// after two steps left the second 9 becomes an 8.
test.each<[string, string, object, string, string]>([
  ['a name that is too long is changed, and doesn\'t grow', '七个字的名称呀', { maxlength: 4 }, '{Backspace}xyz', '七个字的名称x'],
  ['a name takes so many characters', '', { maxlength: 4 }, 'abcdef', 'abcd'],
  ['nor more of the character behind the caret', 'abcd', { maxlength: 4 }, '{ArrowLeft}d', 'abcd'],
  ['the limit of a price counts the digits before its point', '2599.5', { maxlength: 4, ...decimal }, '{Backspace}789', '2599.78'],
  ['a price has no more digits', '2599', { maxlength: 4, ...decimal }, '1', '2599'],
  ['a whole number loses what is typed behind a point', '', { whole: true }, '014.5', '14'],
  ['so it does behind a Chinese one', '', { whole: true }, '14。5', '14'],
  ['a point by mistake spoils no later visit', '', { whole: true }, '1.{Enter}2', '12'],
  ['the cents of a loaded price stay', '99.5', { whole: true, maxlength: 2 }, '1{ArrowLeft}{ArrowLeft}{Backspace}8', '98.5'],
  ['a copied mobile number is understood', '', { type: 'tel', maxlength: 11 }, '+86 138-0013 8000', '13800138000'],
  ['a landline keeps its dash', '', { type: 'tel', maxlength: 12 }, '0755-1234567', '0755-1234567'],
])('%s', async (_, loaded, props, typed, text) => {
  const value = ref(loaded)
  await show(() => h(TextField, { 'modelValue': value.value, 'onUpdate:modelValue': (text?: string | number) => value.value = String(text), 'placeholder': 'field', ...props }))
  const field = screen.getByPlaceholder('field')
  await expect.element(field).toHaveValue(loaded)
  // A number is copied whole; all else is typed. Enter ends a visit.
  for (const visit of typed.split(/(?<=\{Enter\})/))
    await (typed.startsWith('+') ? userEvent.fill(field, typed) : userEvent.type(field, visit))
  await expect.element(field).toHaveValue(text)
  // Field and model are compared separately, since a field can show a trimmed text while its
  // parent still holds the untrimmed one.
  expect(value.value).toBe(text)
})

test('enter leaves a field, begins a line in a long text, and goes on only where a form means it to', async () => {
  const done: string[] = []
  function submit(event: Event) {
    // Without this the browser would really send the form and load a new page in the middle of the
    // test.
    event.preventDefault()
    done.push((event.target as HTMLFormElement).id)
  }
  const form = (id: string, props: object, type?: 'textarea') => h('form', { id, ...props, onSubmit: submit }, [h(TextField, { placeholder: id, type }), h('button', 'save')])
  await show(() => [form('price', {}), form('notes', {}, 'textarea'), form('search', { 'data-enter': '' })])
  for (const name of ['price', 'notes', 'search'])
    await userEvent.type(screen.getByPlaceholder(name), `1{Enter}2`)
  expect(done).toEqual(['search'])
  await expect.element(screen.getByPlaceholder('notes')).toHaveValue('1\n2')
  await expect.element(screen.getByPlaceholder('price')).toHaveValue('1')

  // A hand scanner types on, and the button has the focus now.
  await screen.getByText('save').first().click()
  await userEvent.keyboard('1{Enter}')
  // The click on save has sent the price form once. A browser normally presses a focused button on
  // Enter, which would put "price" here a second time.
  expect(done).toEqual(['search', 'price'])
})

test('a count is typed anew, wherever the finger meets it', async () => {
  const count = ref(0)
  await show(() => h(Stepper, { 'modelValue': count.value, 'min': 0, 'onUpdate:modelValue': (now: number) => count.value = now }))
  // A tap at the far left would set the caret before the 0, and typing 5 would make 50. The 0 has
  // to give way to what is typed.
  await screen.getByRole('spinbutton').click({ position: { x: 2, y: 10 } })
  await userEvent.keyboard('5')
  expect(Number(count.value)).toBe(5)
})

test('a long text keeps its lines when its field is left, so that the tap that leaves it hits what it aimed at', async () => {
  const notes = ref('')
  await show(() => h(TextField, { 'modelValue': notes.value, 'onUpdate:modelValue': (text?: string | number) => notes.value = String(text), 'type': 'textarea', 'rows': 1, 'autosize': true, 'clearable': true, 'placeholder': 'notes' }))
  const field = screen.getByPlaceholder('notes')
  const height = () => field.element().getBoundingClientRect().height
  // Where a line breaks depends on font and width, so thirty lengths are tried; at least some
  // should end close to the edge, where a small change of width would add or remove a line.
  for (let length = 15; length < 45; length++) {
    await field.fill('字'.repeat(length))
    await nextTick()
    // Measured while the field has the focus, as the height that must still hold once the focus is
    // gone.
    const typed = height()
    ;(field.element() as HTMLElement).blur()
    await nextTick()
    await nextTick()
    expect(height()).toBe(typed)
  }
})

test('a long press on a large photo saves it', async () => {
  const photo = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>'
  await show(() => h(PhotoPreview, { show: true, images: [photo] }))
  const shown = await screen.getByRole('img').findElement()
  // No pointerup follows, so the press lasts until the picture has been handed over.
  shown.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
  await expect.poll(() => standIn.departures.at(-1)).toMatchObject({ kind: 'album', picture: photo })
})

test('the end of a wait leaves the message just shown, above all that is open', async () => {
  // A busy overlay is open all the time, so that the message has something to lie above.
  await show(() => h(ZvLoading, { loading: true }))
  const done = wait('正在打印...')
  await expect.element(screen.getByText('正在打印...')).toBeVisible()
  toast('打印成功')
  done()
  await expect.element(screen.getByText('正在打印...')).not.toBeInTheDocument()
  // The place is taken from the first message. elementFromPoint passes over whatever takes no
  // pointer events, so the message is then shown again as a blocking one and looked for at that
  // spot.
  const { left, top } = (await screen.getByText('打印成功').findElement()).getBoundingClientRect()
  toast('打印成功', { blocking: true })
  await expect.poll(() => document.elementFromPoint(left + 5, top + 5)!.textContent).toContain('打印成功')
})

test('the busy overlay takes every touch but not the way back', async () => {
  const tapped = vi.fn()
  const leaveApp = vi.fn()
  // The button fills the whole screen, so without the overlay it would be the one found at the
  // point tested below.
  const busy = defineComponent(() => () => [h(TitleBar), h('button', { onClick: tapped, style: 'position: absolute; inset: 0' }, 'tap'), h(ZvLoading, { loading: true })])
  await launchScreens({ [route]: busy, '/pages-store/my/store/edit': busy }, { leaveApp })
  await expect.element(screen.getByText('正在处理...')).toBeVisible()
  const { left, top } = screen.getByText('tap').element().getBoundingClientRect()
  expect(document.elementFromPoint(left + 10, top + 10)!.textContent).toContain('正在处理...')
  // This is the lowest screen, so the way back leads out of the app, which the mock records. The
  // second screen then tests the title bar's own button.
  await userBack('system')
  expect(leaveApp).toHaveBeenCalled()

  await open('/pages-store/my/store/edit', { mode: 'add' })
  await screen.getByRole('button', { name: '返回' }).click()
  expect(topScreen()!.route).toBe(route)
})

test('the segment "3" is a button, the others are choices', async () => {
  const events: string[] = []
  await show(() => h(ZvSegtab, {
    'list': [{ id: '1', text: '二手' }, { id: '2', text: '新机' }, { id: '3', text: '配件' }],
    'onUpdate:modelValue': (id: string) => events.push(`chosen ${id}`),
    'onChange': (id: string) => events.push(`changed ${id}`),
  }))
  await screen.getByText('新机').click()
  await screen.getByText('配件').click()
  // The third segment reports a change but never updates the model, so the choice stays with the
  // one before it.
  expect(events).toEqual(['chosen 2', 'changed 2', 'changed 3'])
})

test('the floating button settles at the nearer side, and a drag is no tap', async () => {
  const tapped = vi.fn()
  await show(() => h(ZvAdsorb, { label: '总店', onClick: tapped }))
  const button = screen.getByRole('button', { name: '总店' })
  const element = await button.findElement()
  const place = () => {
    const { left, right, top, bottom } = element.getBoundingClientRect()
    return [left, innerWidth - right, top, innerHeight - bottom].map(Math.round)
  }
  // The gap is 20 parts of a window 750 wide; at 375 px that is 10 px.
  expect(place()[0]).toBe(Math.round(20 * innerWidth / 750))

  const drag = async (x: number, y: number) => {
    const { left, top, width } = element.getBoundingClientRect()
    const at = (type: string, clientX: number, clientY: number) =>
      element.dispatchEvent(new PointerEvent(type, { bubbles: true, pointerId: 1, clientX, clientY }))
    // The events are made by hand, so no pointer with id 1 is active and the real method would
    // throw.
    vi.spyOn(element as HTMLElement, 'setPointerCapture').mockImplementation(() => {})
    at('pointerdown', left + width / 2, top + width / 2)
    at('pointermove', x, y)
    // Lets the move take effect on the page before the finger is lifted, since the button settles
    // from where it then is.
    await nextTick()
    at('pointerup', x, y)
    ;(element as HTMLElement).click()
  }
  // Two pixels right of the middle is enough to settle on the right, and a point far below the
  // window is held at its lower edge. The middle itself, in the next drag, goes to the left.
  await drag(innerWidth / 2 + 2, 2000)
  await expect.poll(() => place().slice(1)).toEqual([10, expect.any(Number), 0])
  await drag(innerWidth / 2, -50)
  await expect.poll(() => [place()[0], place()[2]]).toEqual([10, 0])
  // Each drag ended with a click, as browsers send one after a pointer is lifted, and none of them
  // may count as a tap.
  expect(tapped).not.toHaveBeenCalled()
  await button.click()
  expect(tapped).toHaveBeenCalledOnce()
})

test('the captcha answer goes with the picture that was seen', async () => {
  const answered = vi.fn()
  const open = ref(false)
  const { backOffice } = await launchScreens({
    [route]: defineComponent(() => () => h(ZvImageVerifyCode, { 'show': open.value, 'onUpdate:show': (now: boolean) => open.value = now, 'onSubmit': answered })),
  })
  let pictures = 0
  // A gate that each picture passes through. It is open at first and is replaced by an unsettled
  // promise when the test wants to see the dialog without a picture.
  let next = Promise.resolve()
  backOffice.answer('GET', '/code', async () => {
    await next
    return { code: 200, img: 'R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', uuid: `u${++pictures}` }
  })
  open.value = true

  await screen.getByText('确认').click()
  await expect.element(screen.getByRole('alert')).toHaveTextContent('请输入图片验证码')
  await screen.getByPlaceholder('请输入图片验证码').fill('x7k2')
  await screen.getByLabelText('换一张图片').click()
  await expect.poll(() => pictures).toBe(2)
  await screen.getByText('确认').click()
  // The text was typed before the picture changed, but it goes with "u2", the picture on view when
  // it was confirmed. The list has a single call, so the empty attempt at the start reported
  // nothing.
  expect(answered.mock.calls).toEqual([[{ codeValue: 'x7k2', uuid: 'u2' }]])

  // A picture that has been answered never shows again.
  open.value = false
  await expect.element(screen.getByText('确认')).not.toBeInTheDocument()
  const { promise, resolve } = Promise.withResolvers<void>()
  next = promise
  open.value = true
  await expect.element(screen.getByPlaceholder('请输入图片验证码')).toHaveValue('')
  expect(screen.getByAltText('验证码').query()).toBeNull()
  resolve()
  await expect.element(screen.getByAltText('验证码')).toBeVisible()
})

test('elements are measured by themselves, and what matches nothing changes nothing', async () => {
  let rects!: ReturnType<typeof useElementRect>
  await launchScreens({
    [route]: defineComponent(() => {
      // Called in setup, as a composable has to be, and handed out so that the test can ask for a
      // new measurement.
      rects = useElementRect('.rect', true)
      return () => [1, 2].map(id => h('div', { 'class': 'rect', 'id': `r${id}`, 'data-n': id, 'style': `height: ${id * 10}px` }))
    }),
  })
  await expect.poll(() => rects.allSize.map(({ height }) => height)).toEqual([10, 20])
  expect(rects.size).toMatchObject({ id: 'r1', dataset: { n: '1' } })
  document.querySelectorAll('.rect').forEach(element => element.removeAttribute('class'))
  rects.init()
  // With the class gone nothing matches: the list becomes empty, while the single size keeps the
  // element measured last.
  expect([rects.allSize.length, rects.size.id]).toEqual([0, 'r1'])
})
