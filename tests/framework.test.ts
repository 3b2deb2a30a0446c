/*
 * Tests the navigation layer with small screens made on the spot, which launchScreens puts behind
 * real routes in place of the app's own. It covers the stack of screens, messages between them,
 * going back, tabs, pulling and scrolling, double taps, and screens that fail to draw. Tests tap
 * buttons or call the stack directly, then read topScreen(), living or a log of calls. Much
 * depends on timing: calls are deliberately left unawaited or sent late, so adding an await can
 * empty a test of its meaning.
 */
import type { Component } from 'vue'
import { List } from 'vant'
import { expect, onTestFinished, test, vi } from 'vitest'
import { defineComponent, h, onMounted, ref } from 'vue'
import { emit, modal, open, passes, readAddress, relaunch, useAppEvent, useBusy, useLatest, useScreen } from '@/framework'
import ScreenPopup from '@/framework/components/ScreenPopup.vue'
import TitleBar from '@/framework/components/TitleBar.vue'
import { doubleTap } from '@/framework/double-tap'
import { living, open as openWith, topScreen, userBack } from '@/framework/stack'
import { launchScreens, screen } from './launch'

/**
 * Adds names used only by these tests to the framework's typed events; the two declarations below
 * do the same for channels and exposed methods. They exist for the type checker and add nothing at
 * run time.
 */
declare module '@/framework/events' {
  interface AppEvents { testPicked: [name: string] }
}
declare module '@/framework/channel' {
  interface ChannelEvents { testSent: [text: string] }
}
declare module '@/framework/screen' {
  interface ScreenMethods { testCall: (text: string) => void }
}

/**
 * Only routes in the app's table can be opened, so the tests borrow real ones and put their own
 * components behind them.
 */
const first = '/pages/common/login/index'
const second = '/pages-store/library/delete-record/index'
const third = '/pages-company/my/help/index'
const home = '/pages/mall/index/index'
const stock = '/pages/library/index/index'

/** A screen with a name and buttons. */
const view = (name: string, setup: (own: ReturnType<typeof useScreen<never>>) => Record<string, () => unknown> | void): Component =>
  defineComponent(() => {
    // Runs inside the component's own setup, so useScreen() belongs to this very screen. A setup
    // that returns nothing makes a screen without buttons.
    const buttons = setup(useScreen()) ?? {}
    return () => [h('p', name), ...Object.entries(buttons).map(([text, onClick]) => h('button', { onClick }, text))]
  })

const route = () => topScreen()!.route

test('a double tap opens one screen, and a screen that was left can no longer navigate', async () => {
  let late!: () => Promise<unknown>
  await launchScreens({
    [first]: view('first', ({ open, redirect }) => {
      // Keeps the first screen's redirect for later. It is called when the second screen is on
      // top, and must not replace it.
      late = () => redirect(third)
      // Two calls for each click, and the click comes twice: four requests to open, of which one
      // may succeed. That a single back leads to the first screen proves it.
      return { go: () => Promise.all([open(second), open(second)]) }
    }),
    [second]: view('second', ({ back }) => ({ back: () => back() })),
    [third]: view('third', () => {}),
  })

  await screen.getByText('go').dblClick()
  await expect.element(screen.getByText('second')).toBeVisible()
  await late()
  expect(route()).toBe(second)

  await screen.getByText('back').click()
  expect(route()).toBe(first)
})

test('navigations of the app itself take their turn', async () => {
  await launchScreens({ [first]: view('first', () => {}), [second]: view('second', () => {}), [third]: view('third', () => {}) })
  // Started together but carried out in order: first and second, then third on top, then relaunch
  // leaves only first, then third again. Run side by side, they could end in another stack.
  await Promise.all([open(second), open(third), relaunch(first), open(third)])
  expect(living.map(({ route }) => route)).toEqual([first, third])
})

test('the opened screen reads texts and copies, and a screen that is not in the table does not open', async () => {
  let query = {}
  // The IMEI looks like encoded text on purpose: decoding it once too often would turn %20 into a
  // space or cut it at the &.
  const machine = { imei: '35%20&=', color: undefined, tags: ['新'] }
  await launchScreens({
    [first]: view('first', ({ openAddress }) => ({
      go: () => openWith(second, { id: 7, isNew: false, name: '100% & more', none: null, absent: undefined, machine }),
      data: () => openAddress(`${second}?name=${encodeURIComponent('iPhone 13 & 14')}&type=`),
    })),
    [second]: view('second', (own) => {
      query = own.query
    }),
  })

  await screen.getByText('go').click()
  await expect.element(screen.getByText('second')).toBeVisible()
  // Numbers and booleans arrive as text, null is left out, and an object arrives as a copy.
  // toEqual passes over keys that hold undefined, so this says nothing about whether such keys
  // were removed.
  expect(query).toEqual({ id: '7', isNew: 'false', name: '100% & more', machine: { imei: '35%20&=', tags: ['新'] } })

  await userBack('system')
  await screen.getByText('data').click()
  await expect.element(screen.getByText('second')).toBeVisible()
  // An address, unlike a query object, is decoded once, and an empty value stays as an empty text.
  expect(query).toEqual({ name: 'iPhone 13 & 14', type: '' })
  // What is passed between screens must show up neither in the address nor in the browser's
  // history.
  expect(location.href + JSON.stringify(history.state)).not.toContain('iPhone')

  await expect(readAddress('/pages-store/unheard/of')).rejects.toThrow()
  await expect(readAddress('https://somewhere.example/pages')).rejects.toThrow()
})

test('screens tell each other of results in order: the one beneath has been shown before it hears', async () => {
  const heard: string[] = []
  await launchScreens({
    [first]: view('first', ({ open, onShow, onHide, expose }) => {
      onShow(() => heard.push('show'))
      onHide(() => heard.push('hide'))
      expose({ testCall: text => heard.push(`called ${text}`) })
      // Both listeners hear the same event, but this one only while its screen is on top. It
      // misses 'early', which is sent while the screen is covered, and hears 'late'.
      useAppEvent('testPicked', name => heard.push(`shown hears ${name}`), { whileShown: true })
      useAppEvent('testPicked', name => heard.push(`always hears ${name}`))
      return {
        go: async () => {
          const opened = await open(second)
          // Sent before the second screen listens, which it does only once 'done' is tapped. The
          // message has to be kept until then.
          opened.emit('testSent', 'to the opened')
          opened.on('testSent', text => heard.push(text))
        },
      }
    }),
    [second]: view('second', ({ opener, callBelow, back }) => ({
      done: () => {
        opener.on('testSent', text => heard.push(text))
        opener.emit('testSent', 'to the opener')
        // Runs the method that the covered screen has exposed, at once and without waiting for it
        // to be shown.
        callBelow('testCall', 'below')
        emit('testPicked', 'early')
        // Not awaited on purpose: the event sent on the next line must still find the screen
        // beneath already shown, which is why 'show' stands before both 'late' entries.
        back()
        emit('testPicked', 'late')
      },
    })),
  })

  await screen.getByText('go').click()
  await screen.getByText('done').click()
  expect(heard).toEqual([
    'show',
    'hide',
    'to the opened',
    'to the opener',
    'called below',
    'always hears early',
    'show',
    'shown hears late',
    'always hears late',
  ])
})

test('a user\'s back closes what is open, asks the guard, and leaves the app from the bottom', async () => {
  const leaveApp = vi.fn()
  // A call is counted before its function runs: the first sees 1 and gives true, which holds the
  // user back; the second sees 2, gives false and lets them go.
  const guard = vi.fn(() => guard.mock.calls.length < 2)
  const drawer = ref(false)
  await launchScreens({
    [first]: view('first', ({ open }) => ({ go: () => open(second) })),
    [second]: defineComponent(() => {
      const { guardBack } = useScreen()
      guardBack(guard)
      return () => h(ScreenPopup, { 'show': drawer.value, 'onUpdate:show': (show: boolean) => drawer.value = show }, () => 'drawer')
    }),
  }, { leaveApp })

  await screen.getByText('go').click()
  drawer.value = true
  await expect.element(screen.getByText('drawer')).toBeVisible()
  // Opened over the drawer, so that two things lie on the screen and have to close one by one, the
  // topmost first.
  const answer = modal({ content: 'Sure?' })
  await expect.element(screen.getByText('Sure?')).toBeVisible()

  await userBack('system')
  // Closing it by going back is no answer, so the waiting caller gets undefined and not a refusal.
  expect(await answer).toBeUndefined()
  await userBack('system')
  expect(drawer.value).toBe(false)
  // The guard is asked only when nothing is open any more; until then a step back just closes
  // something.
  expect(guard).not.toHaveBeenCalled()

  await userBack('system')
  expect(route()).toBe(second)
  await expect.element(screen.getByText('drawer')).not.toBeInTheDocument()
  await screen.getByLabelText('返回').click()
  // The guard is told how the user went back, by the system or by the arrow.
  expect(guard.mock.calls).toEqual([['system'], ['arrow']])
  expect(route()).toBe(first)

  // Only one screen is left, so there is nothing to close: the app is asked to leave, and the
  // screen stays where it is.
  await userBack('system')
  expect(leaveApp).toHaveBeenCalledOnce()
  expect(route()).toBe(first)
})

test('leaving after a success locks the screen, so that nothing is done twice', async () => {
  const saved = vi.fn()
  await launchScreens({
    [first]: view('first', ({ open }) => ({ go: () => open(second) })),
    [second]: view('second', ({ open }) => ({ on: () => open(third) })),
    [third]: view('third', ({ leave }) => ({
      save: () => {
        saved()
        // Says 'Saved' at once, stays for 300 ms, then goes back and says 'Gone'. In between, a
        // second tap could save again, hence the lock.
        leave({ toast: 'Saved', after: 300, toastAfter: 'Gone' })
      },
    })),
  })

  await screen.getByText('go').click()
  await screen.getByText('on').click()
  const save = await screen.getByText('save').findElement() as HTMLElement
  save.click()
  await expect.element(screen.getByText('Saved')).toBeVisible()
  // An inert ancestor takes no taps from the user, so the button can't be hit while the toast
  // stands.
  expect(save.closest('[inert]')).not.toBeNull()
  await expect.element(screen.getByText('Gone')).toBeVisible()
  expect(saved).toHaveBeenCalledOnce()
  expect(route()).toBe(second)

  // Who goes back before the time is up leaves at once, and only one screen.
  await screen.getByText('on').click()
  await screen.getByText('save').click()
  await userBack('system')
  expect(route()).toBe(second)
  // Longer than the 300 ms, so a timer that was still running would have fired by now and closed
  // the second screen as well.
  await new Promise(resolve => setTimeout(resolve, 350))
  expect(route()).toBe(second)
})

test('tab screens keep their state and scroll position, but not for another user', async () => {
  // Read through the identity function below, so changing this variable is enough to act as
  // another user.
  let user = 'one'
  let loads = 0
  const tall = (name: string, to: typeof home | typeof stock) => defineComponent(() => {
    const { switchTab, open, onLoad } = useScreen()
    const count = ref(0)
    onLoad(() => void loads++)
    // Far taller than the window, or there would be no scroll position to keep.
    return () => h('div', { style: 'height: 3000px; padding-top: 500px' }, [
      h('button', { onClick: () => count.value++ }, `${name} ${count.value}`),
      h('button', { onClick: () => switchTab(to) }, 'switch'),
      h('button', { onClick: () => open(second) }, 'open'),
    ])
  })
  await launchScreens({
    [home]: tall('home', stock),
    [stock]: tall('stock', home),
    [second]: view('second', ({ switchTab }) => ({ stock: () => switchTab(stock) })),
  }, { identity: () => user })

  await screen.getByText('home 0').click()
  topScreen()!.scroller!.scrollTop = 123
  await screen.getByText('open').click()
  await screen.getByText('stock', { exact: true }).click()
  await screen.getByText('switch').click()
  await expect.element(screen.getByText('home 1')).toBeVisible()
  await expect.poll(() => topScreen()!.scroller!.scrollTop).toBe(123)
  // One load each for home and stock: coming back to home showed the old count and position
  // without loading again.
  expect(loads).toBe(2)

  user = 'two'
  await screen.getByText('switch').click()
  await screen.getByText('switch').click()
  await expect.element(screen.getByText('home 0')).toBeVisible()
  // For the new user both tabs begin anew, which makes 2 + 2 loads, and the counter is back at 0.
  expect(loads).toBe(4)
})

test('pulling down refreshes and reaching the bottom asks for more', async () => {
  // Takes 50 ms, so that the refreshing text stays long enough to be seen.
  const refresh = vi.fn(() => new Promise(resolve => setTimeout(resolve, 50)))
  const more = vi.fn()
  await launchScreens({
    [first]: defineComponent(() => {
      const { onPullDown, onReachBottom } = useScreen()
      onPullDown(refresh)
      onReachBottom(more)
      // The bar is fixed to the window. A transform on an element around it would make it move
      // along with the pulled content, which is what its measured lower edge rules out.
      return () => h('div', { style: 'height: 2000px' }, [h('p', 'content'), h('nav', { style: 'position: fixed; bottom: 0' }, 'tabs')])
    }),
  })

  const content = await screen.getByText('content').findElement()
  const tabsEnd = () => screen.getByText('tabs').element().getBoundingClientRect().bottom
  const atRest = tabsEnd()
  // Builds the touches by hand, with one finger of the same identifier throughout, so that they
  // read as a single gesture: down at 100, and 120 pixels further by the end.
  const touch = (type: string, clientY: number) => {
    const touches = [new Touch({ identifier: 1, target: content, clientX: 100, clientY })]
    content.dispatchEvent(new TouchEvent(type, { bubbles: true, cancelable: true, touches, changedTouches: touches }))
  }
  touch('touchstart', 100)
  touch('touchmove', 120)
  touch('touchmove', 220)
  touch('touchend', 220)
  await expect.element(screen.getByText('正在刷新...')).toBeVisible()
  expect(refresh).toHaveBeenCalledOnce()
  // Measured while the refresh is still running, when the content may be pushed down but the bar
  // may not.
  expect(tabsEnd()).toBe(atRest)
  await expect.element(screen.getByText('正在刷新...')).not.toBeInTheDocument()

  // More than there is to scroll; the browser stops at the bottom.
  topScreen()!.scroller!.scrollTop = 5000
  await expect.poll(() => more.mock.calls.length).toBe(1)
})

test('only the newest call counts, waiting ends on every outcome, and the first broken rule speaks', async () => {
  let tools!: { latest: ReturnType<typeof useLatest> } & ReturnType<typeof useBusy>
  await launchScreens({
    [first]: view('first', () => {
      // Taken in a screen's setup, then handed out so that the test can call them directly.
      tools = { latest: useLatest(), ...useBusy() }
    }),
  })
  const { latest, loading, busy } = tools

  const slow = Promise.withResolvers<string>()
  // Still waiting when the next call starts. Its result comes later but is out of date, so the
  // caller gets a rejection and can't overwrite the newer one.
  const old = latest(() => slow.promise)
  expect(await latest(async () => 'new')).toBe('new')
  slow.resolve('old')
  await expect(old).rejects.toThrow('Superseded')

  const failing = Promise.withResolvers<void>()
  // Two waits overlap. The second ends first and must not switch loading off while the other is
  // running; the failure then ends it and still reaches its caller.
  const both = [busy(() => failing.promise), busy(async () => {})]
  await both[1]
  expect(loading.value).toBe(true)
  failing.reject(new Error('no'))
  await expect(both[0]).rejects.toThrow('no')
  expect(loading.value).toBe(false)

  // Rules are tried in order, and the first falsy result gives the message. An empty amount would
  // pass the second rule, as Number('') is 0, so the first has to catch it.
  const rules = [
    [(form: { amount: string }) => form.amount, 'Amount missing'],
    [(form: { amount: string }) => Number(form.amount) < 100, 'Too much'],
  ] as const
  expect(passes(rules, { amount: '20' })).toBe(true)
  expect(passes(rules, { amount: '' })).toBe(false)
  await expect.element(screen.getByRole('alert')).toHaveTextContent('Amount missing')
})

test('a hurried second tap does not hit what the first one brought up', async () => {
  // However slow the machine is.
  doubleTap.within = 60_000
  // The same place on all three screens, so a second tap lands exactly on the button of the screen
  // that has just opened.
  const place = { style: 'position: fixed; left: 0; top: 200px; width: 300px; height: 200px' }
  const button = (name: string, to: typeof second | typeof third): Component => defineComponent(() => {
    const { open } = useScreen()
    return () => h('button', { ...place, onClick: () => open(to) }, name)
  })
  await launchScreens({ [first]: button('first', second), [second]: button('second', third), [third]: button('third', second) })

  await screen.getByText('first').click()
  await expect.poll(route).toBe(second)
  // Falls within the minute set above, so it must be swallowed. The short wait gives a wrong
  // navigation time to show itself.
  await screen.getByText('second').click()
  await new Promise(resolve => setTimeout(resolve, 30))
  expect(route()).toBe(second)
  // Without a time limit the very same tap has to work, which proves that only the limit held it
  // back.
  doubleTap.within = 0
  await screen.getByText('second').click()
  await expect.poll(route).toBe(third)

  doubleTap.within = 60_000
  const names = ref(['one', 'two', 'three'])
  const removeFirst = () => names.value = names.value.slice(1)
  // The keys make Vue remove the tapped button itself instead of renaming it. The next one moves
  // up under the finger, and the second half of the double tap must not remove it too.
  await launchScreens({ [first]: defineComponent(() => () => names.value.map(name => h('button', { key: name, style: 'display: block; height: 60px', onClick: removeFirst }, name))) })
  await screen.getByText('one').dblClick()
  expect(names.value).toEqual(['two', 'three'])
  // The setting is shared by the tests of this module, so the ones below would still lose quick
  // taps without this.
  doubleTap.within = 0
})

test('a success that comes after its user has left still tells the user and the lists', async () => {
  const told = vi.fn()
  let save!: () => void
  await launchScreens({
    [first]: view('first', ({ open }) => ({ go: () => open(second) })),
    [second]: view('second', ({ leave }) => {
      // Kept for a call after the screen has been left, as when a slow save comes back late.
      save = () => leave({ toast: 'Saved', after: 1000, then: told })
    }),
  })
  await screen.getByText('go').click()
  await screen.getByText('second').findElement()
  await userBack('system')
  save()
  await expect.element(screen.getByText('Saved')).toBeVisible()
  await expect.poll(() => told.mock.calls.length).toBe(1)
  // The screen has gone already, so the late leave() must give its message and run its follow-up
  // without closing another one.
  expect(route()).toBe(first)
})

test('a screen may go on while it is being opened, and back as a click handler closes one', async () => {
  await launchScreens({
    [first]: view('first', ({ open }) => ({ go: () => open(second) })),
    [second]: view('second', ({ redirect }) => void redirect(third)),
    [third]: defineComponent(() => {
      const { back } = useScreen()
      const field = ref<HTMLInputElement>()
      // A hidden element can't take the focus, so the screen has to be visible by the time it is
      // mounted.
      onMounted(() => field.value!.focus())
      // Passed as the handler itself, so back receives the click event as its argument and must
      // not take it for an instruction.
      return () => [h(TitleBar, null, { right: () => h('input', { ref: field, placeholder: 'search' }) }), h('button', { onClick: back }, 'leave')]
    }),
  })
  await screen.getByText('go').click()
  await expect.element(screen.getByPlaceholder('search')).toHaveFocus()
  await screen.getByText('leave').click()
  expect(route()).toBe(first)
})

test('a covered list goes on loading when its screen is shown again', async () => {
  await launchScreens({
    [first]: defineComponent(() => {
      const { open } = useScreen()
      const rows = ref(0)
      const loading = ref(false)
      return () => [
        h('button', { onClick: () => open(second) }, 'go'),
        h(List, {
          'loading': loading.value,
          'onUpdate:loading': (now: boolean) => loading.value = now,
          'onLoad': () => {
            // Takes 100 ms, and the screen is covered in the meantime. The load then ends while
            // the list is hidden, a state in which it may not notice that it needs more.
            setTimeout(() => {
              rows.value += 3
              loading.value = false
            }, 100)
          },
        }, () => Array.from({ length: rows.value }, (_, row) => h('p', { style: 'height: 40px' }, `row ${row}`))),
      ]
    }),
    [second]: view('second', ({ back }) => ({ back: () => back() })),
  })
  await screen.getByText('go').click()
  // Longer than a load takes, so the pending one has ended before the list is shown again.
  await new Promise(resolve => setTimeout(resolve, 200))
  await screen.getByText('back').click()
  // Each load adds three rows, so row 15 needs six of them, giving rows 0 to 17. A list that
  // stopped while covered would not get that far.
  await expect.element(screen.getByText('row 15')).toBeInTheDocument()
})

// Each row gives a route with the text and background colours its bar must have. The browser
// reports computed colours as rgb(), so they are written that way.
test.each([
  ['/pages-company/mall/index/index', 'rgb(255, 255, 255)', 'rgb(17, 108, 202)'],
  ['/pages-company/library/search-imei/index', 'rgb(0, 0, 0)', 'rgb(255, 255, 255)'],
] as const)('a plain title bar on %s can be read', async (route, color, background) => {
  await launchScreens({ [route]: defineComponent(() => () => h(TitleBar, { title: '标题' })) })
  const bar = getComputedStyle((await screen.getByText('标题').findElement()).closest('.safe-top')!)
  expect([bar.color, bar.backgroundColor]).toEqual([color, background])
})

test('a screen that can\'t be drawn says so and begins anew, with a way back; one broken card takes nothing along', async () => {
  // The errors below are wanted: they are kept away from the test runner, but recorded to show
  // that they were reported. The clean-up is registered at once, so it also runs when the test
  // fails.
  const reported = vi.spyOn(window, 'reportError').mockImplementation(() => {})
  onTestFinished(() => reported.mockRestore())
  const known = ref<{ name: string | null }>({ name: null })
  // Throws while the name is null. Called during drawing, it breaks whatever component is being
  // drawn, and follows known when that changes.
  const name = () => known.value.name!.toUpperCase()
  let loads = 0
  await launchScreens({
    [first]: view('first', () => {}),
    // Its title bar is its own, and goes with it.
    '/pages-store/my/wallet/register/index': defineComponent(() => {
      useScreen().onLoad(() => loads++)
      return () => [h(TitleBar, { title: '营业执照' }), h('section', name())]
    }),
    [second]: defineComponent(() => {
      // A component of its own, so its failure can be held there. Were name() called in the
      // screen's own drawing, the field would be lost with it.
      const Card = () => h('p', name())
      return () => [h('input', { placeholder: 'typed' }), h(Card)]
    }),
  })
  const retry = screen.getByText('加载失败，点击重试')

  await open('/pages-store/my/wallet/register/index')
  // The screen's title bar was lost with the rest of its drawing, so the way back has to come from
  // the framework.
  await expect.element(screen.getByRole('button', { name: '返回' })).toBeVisible()
  await retry.click()
  await expect.element(retry).toBeVisible()
  // Once when opened and once for the retry, which starts the screen anew even though it fails
  // again.
  expect(loads).toBe(2)
  expect(reported).toHaveBeenCalled()
  // No tap this time: data that can be drawn has to bring the screen back by itself, with its own
  // title bar.
  known.value = { name: 'iPhone' }
  await expect.element(screen.getByText('IPHONE')).toBeVisible()
  await expect.element(screen.getByRole('heading')).toHaveTextContent('营业执照')
  // Breaks a screen that was already drawn, not only one that is just opening.
  known.value = { name: null }
  await expect.element(retry).toBeVisible()
  known.value = { name: 'iPhone' }
  await expect.element(retry).not.toBeInTheDocument()

  await userBack('arrow')
  await open(second)
  await screen.getByPlaceholder('typed').fill('long text')
  known.value = { name: null }
  await expect.element(screen.getByText('IPHONE')).not.toBeInTheDocument()
  // The typed text shows that the screen was not rebuilt when its card failed; a new field would
  // be empty.
  await expect.element(screen.getByPlaceholder('typed')).toHaveValue('long text')
  expect(retry.query()).toBeNull()
})
