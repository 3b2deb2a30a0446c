/*
 * Sends real StoreApi calls through the wrapper of tests/strict.ts, one to see its reply trimmed
 * and one to see its request stopped.
 */
import { expect, test, vi } from 'vitest'
import { StoreApi } from '@/service/store-request'
import { launch } from './launch'

test('the app gets what its types tell, and sends nothing else and no hidden amount', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  backOffice.answer('GET', '/erp/user/setting/getSettingData', { code: 200, data: { shopShow: 1, unheard: 2 }, total: 3 })
  expect(await StoreApi.getSettingData()).toEqual({ code: 200, data: { shopShow: 1 } })

  // The wrapper's own expect.soft would fail this test, so a stub takes the call. It returns a
  // toBe, which the wrapper goes on to call.
  const failure = vi.spyOn(expect, 'soft').mockReturnValue({ toBe: () => {} } as never)
  backOffice.requests.length = 0
  await expect(StoreApi.updateSetting({ unheard: { of: 1 }, shopShow: '***' } as object)).rejects.toThrow()
  expect(failure).toHaveBeenCalledWith('post /erp/user/setting/update: unheard isn\'t in its type, shopShow is a hidden amount')
  expect(backOffice.requests).toEqual([])
  failure.mockRestore()
})
