/** Asks for a company account. */
export interface CompanyApplication {
  companyName: string
  mobile: string
  password: number | string
  code: number | string
  /** 5 Android, 6 iOS. */
  terminalType: 5 | 6 | ''
  teamSize?: string
  businessModel?: string
  manageInvType?: string
}
