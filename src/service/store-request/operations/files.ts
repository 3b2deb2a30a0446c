import type { UploadOptions } from '../../client'
import type { ApiReply, ExportLinkReply, UploadReply } from '@/records/reply'
import type { ExportRequest } from '@/records/settings'
import { storeRequest } from '../client'

export const fileOperations = {
  uploadFile: (file: UploadOptions & { name: 'file' }) =>
    storeRequest.upload<UploadReply>('/third/api/common/hw_obs/uploadFile', file),
  /** The texts that a photo shows. */
  ocrGeneralBasic: (photo: UploadOptions & { name: 'file' }) =>
    storeRequest.upload<ApiReply<string[]>>('/erp/ocr/generalBasic', photo),
  getExportUrl: (wanted: ExportRequest) =>
    storeRequest.ask<ExportLinkReply>('/erp/common/getExportUrl', wanted),
}
