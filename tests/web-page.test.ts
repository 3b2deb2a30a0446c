/*
 * Makes the transport fail while the privacy policy is opened, then gives the real fetch back: the
 * offer to retry must stand where no iframe is yet, and a tap on it must load the agreement into
 * one.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { useTransport } from '@/service/transport'
import { launch, screen } from './launch'

test('an agreement that cannot be loaded is offered again, and no error page is seen', async () => {
  await launch()
  useTransport(() => Promise.reject(new TypeError('Failed to fetch')))
  await screen.getByText('《隐私政策》').click()
  await expect.element(screen.getByText('加载失败，点击重试')).toBeVisible()
  expect(document.querySelector('iframe')).toBeNull()

  useTransport(fetch)
  await screen.getByText('加载失败，点击重试').click()
  await expect.element(page.frameLocator(screen.getByTitle('Zelvo管家隐私政策')).getByRole('heading')).toHaveTextContent('Zelvo管家隐私政策')
})
