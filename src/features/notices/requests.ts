/*
 * Asks for announcements and app versions. The notice goes through the client of the edition
 * passed in, the version through the company client whatever the edition, and either answer may
 * hold null.
 */
import type { EditionBase } from '../edition-base'
import type { MaintenanceNotice, VersionUpdate } from '@/records/notices'
import type { ApiReply } from '@/records/reply'
import { companyRequest } from '@/service/company-request/client'

export const getNotice = ({ request }: EditionBase) =>
  request.get<ApiReply<MaintenanceNotice | null>>('/system/announcement/getNotice')

/** One back office knows the versions for both editions. */
export const getVersionUpdate = (installed: { versionKey: 'erp_apk' | 'erp_ios', version: string }) =>
  companyRequest.get<ApiReply<VersionUpdate | null>>('/third/api/base/getVersionUpdate', { params: installed })
