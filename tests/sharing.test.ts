/*
 * Tests how cards are sent to WeChat, from a sale's result screen and through `useShare` directly.
 * The function `standIn.wechat` takes the cards; `wechat` replaces it with one that succeeds or
 * fails as told and records each attempt. It has to be set before the card is sent. What counts is
 * which pictures are tried, how often, and what the user is told.
 */
import type { MiniProgramCard } from '@/platform/wechat'
import { expect, test, vi } from 'vitest'
import { store } from '#back-office/data/sales'
import { defaultPicture, saleNote } from '@/assets/share'
import { useShare } from '@/composables/useShare'
import { open } from '@/framework'
import { standIn } from '@/platform/stand-in'
import { launch, launchScreens, screen } from './launch'

/** Somebody who sends as many cards as `answers` say, and fails the others. */
function wechat(...answers: boolean[]) {
  // Returned while still empty; it fills up with each attempt, failed ones included.
  const cards: MiniProgramCard[] = []
  standIn.wechat = async (card) => {
    cards.push(card)
    // The first card takes the first answer, and so on: `wechat(false, true)` fails once and then
    // sends. A card beyond the list finds `undefined` and fails, too.
    if (!answers[cards.length - 1])
      throw new Error('Not sent')
  }
  return cards
}

test('a sale goes to its customer as a card', async () => {
  const { sellParentNo, sellChannelName } = store().sales!.rows[0]!
  await launch({ as: 'administrator', open: '/pages-store/out-lib/out-lib-result/index', query: { sellParentNo } })
  const cards = wechat(true, true)
  await expect.element(screen.getByText('发送给客户')).toBeEnabled()
  const button = screen.getByText('发送给客户').element() as HTMLElement
  // Before WeChat has come up.
  button.click()
  // The second tap comes while the first card is on its way. Two answers are ready, yet one card
  // is expected, so it is the app that has to hold the second one back.
  button.click()
  await expect.poll(() => cards).toEqual([{
    title: `${sellChannelName}，请查看核对您的销售单`,
    imageUrl: saleNote,
    miniProgram: expect.objectContaining({ type: 0, path: `pages-repairing/share-start-detail/index?sellParentNo=${sellParentNo}` }),
  }])
})

test('a sale whose customer isn\'t known yet can\'t be sent', async () => {
  const { sellParentNo } = store().sales!.rows[0]!
  const { backOffice } = await launch({ as: 'administrator' })
  // The details fail to load at first, and with them the customer's name. The button stays
  // disabled until a retry has succeeded.
  const allow = backOffice.answer('GET', '/erp/sell/getAllSellDetailByParentNo', { code: 500, msg: '服务繁忙' })
  await open('/pages-store/out-lib/out-lib-result/index', { sellParentNo })
  await expect.element(screen.getByText('发送给客户')).toBeDisabled()
  allow()
  await screen.getByText('加载失败，点击重试').click()
  await expect.element(screen.getByText('发送给客户')).toBeEnabled()
})

const picture = 'https://pictures.example/phone.jpg'
const shop = { title: '店铺', path: 'pages-mall/share-index/index', query: { tenantId: 1 }, picture }

// Each row gives the card, the fate of each attempt and the pictures expected in that order. A
// fixed picture isn't replaced by the default, so it has just one attempt.
test.each([
  ['a picture that can\'t be sent gives way to the default one', shop, [false, true], [picture, defaultPicture]],
  ['a shop without a picture has the default one', { ...shop, picture: '' }, [true], [defaultPicture]],
  ['a second failure is told', shop, [false, false], [picture, defaultPicture]],
  ['a card with a fixed picture is sent once', { ...shop, fixed: 'saleNote' as const }, [false], [saleNote]],
])('%s', async (_, card, answers, pictures) => {
  // A screen that renders nothing will do, as the card is sent by the composable and not by a
  // button.
  await launchScreens({ '/pages/common/login/index': () => null })
  const cards = wechat(...answers)
  const sent = await useShare().sendCard(card)
  expect(cards.map(({ imageUrl }) => imageUrl)).toEqual(pictures)
  // The result is that of the last attempt: `[false, true]` gives true, `[false, false]` gives
  // false and the message.
  expect(sent).toBe(answers.at(-1))
  const told = screen.getByText('分享失败')
  await (sent ? expect.element(told).not.toBeInTheDocument() : expect.element(told).toBeVisible())
})

test('a card whose user stayed in WeChat isn\'t sent again with the next one', async () => {
  await launchScreens({ '/pages/common/login/index': () => null })
  let endFirst = () => {}
  // The first card stays pending until a later one calls `endFirst`, which rejects it. That is how
  // a user who never came back from WeChat is played.
  const take = vi.fn()
    .mockImplementationOnce(() => new Promise<void>((_, reject) => endFirst = () => reject(new Error('Superseded'))))
    .mockImplementation(async () => endFirst())
  standIn.wechat = take
  const { sendCard } = useShare()
  const first = sendCard(shop)
  // The first card must have been taken before the second is sent, or the two behaviours of the
  // mock would go to the wrong cards.
  await expect.poll(() => take.mock.calls.length).toBe(1)
  expect(await sendCard({ ...shop, title: '分店' })).toBe(true)
  expect(await first).toBe(false)
  // An ordinary failure would try again with the default picture and make a third call; a
  // superseded card mustn't.
  expect(take).toHaveBeenCalledTimes(2)
})
