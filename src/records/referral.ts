export interface ReferralCentre {
  invCode: string
  /** None for who has registered without a code. */
  inviterPhone?: string | null
}

/** A dealer who has registered with the tenant's code. */
export interface Invitation {
  userName?: string | null
  phonenumber?: string | null
  createTime?: string | null
}

/** What an invited dealer has paid for, in yuan. */
export interface Commission extends Invitation {
  equityName: string
  paymentAmount: number
}

/** Counts of invitations, or amounts in yuan. */
export type ReferralFigures = Partial<Record<'today' | 'yesterday' | 'month' | 'all', number | null>>
