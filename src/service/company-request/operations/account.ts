import type { CompanyApplication } from '@/records/account'
import { companyRequest } from '../client'

export const accountOperations = {
  registerUser: (application: CompanyApplication) =>
    companyRequest.post('/system/api/user/register', application, { ifLost: '申请可能已经提交成功，不需要重复提交。' }),
}
