import type { ApiReply, Id } from '@/records/reply'
import { useRecord } from '@/composables/useRecord'
import { useWalletId } from './useWalletId'

/** What a screen shows of the store's wallet. While the wallet isn't known, the screen goes back. */
export const useWalletRecord = <Row>(load: (walletId: Id) => Promise<ApiReply<Row>>) =>
  useRecord(useWalletId(), load, { missing: '钱包信息获取失败，请重试' })
