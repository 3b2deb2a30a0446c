/*
 * Uploads one file through companyRequest, either to keep it or to have its text read; both
 * methods accept only the form field name `file`.
 */
import type { UploadOptions } from '../../client'
import type { ApiReply, UploadReply } from '@/records/reply'
import { companyRequest } from '../client'

export const fileOperations = {
  uploadFile: (file: UploadOptions & { name: 'file' }) =>
    companyRequest.upload<UploadReply>('/third/hw_obs/uploadFile', file),
  /** The texts that a photo shows. */
  ocrGeneralBasic: (photo: UploadOptions & { name: 'file' }) =>
    companyRequest.upload<ApiReply<string[]>>('/third/ocr/generalBasic', photo),
}
