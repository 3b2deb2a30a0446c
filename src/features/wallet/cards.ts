import type { WalletBankCard } from '@/records/wallet'
import { asText } from '@/utils/common/ids'

/** "招商银行(5521)", as far as it is known. */
export const nameOfCard = ({ bankName, bankCard }: WalletBankCard, gap = '') =>
  (bankName || '--') + (bankCard ? `${gap}(${asText(bankCard).slice(-4)})` : '')
