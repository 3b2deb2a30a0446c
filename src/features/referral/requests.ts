/*
 * Fetches the referral centre, its paged records and the registration code through storeRequest.
 * In getReferrals the kind is the last part of the address, so 'invite' asks
 * /system/record/invite. One row type covers both kinds, which leaves the Commission fields
 * optional.
 */
import type { Commission, Invitation, ReferralCentre, ReferralFigures } from '@/records/referral'
import type { PageQuery } from '@/records/reply'
import { registrationAppId } from '@/service/settings'
import { storeRequest } from '@/service/store-request/client'

export const getReferralCentre = () =>
  storeRequest.record<ReferralCentre>('/system/dis/getDistributionCenter')

/** Who has registered with the tenant's code, or what they have paid for. */
export const getReferrals = (kind: 'invite' | 'commission', page: PageQuery) =>
  storeRequest.page<Invitation & Partial<Commission>, { total: number, data?: ReferralFigures | null }>(`/system/record/${kind}`, { params: page })

/** The picture's address. */
export const getRegistrationCode = (invCode: string) =>
  storeRequest.record<string>('/third/api/common/miniapp/getRegisterQrcode', { params: { invCode, appId: registrationAppId, envVersion: 'release' } })
