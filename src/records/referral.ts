export interface ReferralCentre {
  invCode: string
  /** Empty for who has registered without a code. */
  inviterPhone: string
}

/** A dealer who has registered with the tenant's code. */
export interface Invitation {
  userName: string
  phonenumber: string
  createTime: string
}

/** What an invited dealer has paid for, in yuan. */
export interface Commission extends Invitation {
  equityName: string
  paymentAmount: number
}

/** Counts of invitations, or amounts in yuan. */
export interface ReferralFigures {
  today: number
  yesterday: number
  month: number
  all: number
}
