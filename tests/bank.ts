import type { BackOffice } from '#back-office/index'
import { colleague } from './launch'
import { play } from './tray'

/** The wallets' bank: `await bank(backOffice, '申请开通钱包', '拒绝', '照片不清晰')`. */
export const bank = (backOffice: BackOffice, text: string, choice: string, input?: string) =>
  play(colleague(backOffice, 'administrator'), 'bank', text, choice, input)

/** What stands on the next licence or identity card that somebody photographs. */
export const writeDocument = (backOffice: BackOffice, document: { kind: 'licence' | 'identity', name: string, cardNo: string, type?: 2 | 3 }) =>
  colleague(backOffice, 'administrator')('/demo/document', document)
