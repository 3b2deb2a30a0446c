/*
 * Builds the calls around an account: signing up, codes, changes of the profile, leaving, and
 * feedback. Nothing is kept or caught here, so the client's promise goes straight to the caller.
 * Some calls are bound to the store's or the company's client; those that take an edition use the
 * client and the name it brings, as paths or form fields differ between the two.
 */
import type { EditionBase } from '../edition-base'
import type { StoreRegistration } from './registration'
import type { ApiReply, Id, UploadReply } from '@/records/reply'
import type { UploadOptions } from '@/service/client'
import { companyRequest } from '@/service/company-request/client'
import { storeRequest } from '@/service/store-request/client'
import { toQueryString } from '@/utils/common/addresses'

export const getCaptcha = () =>
  storeRequest.get<ApiReply & { img: string, uuid: string }>('/code')

/** Rejects when the number has an account already. */
export const checkPhone = (phone: string) =>
  storeRequest.get('/system/api/checkPhone', { params: { phone } })

/**
 * The server's names differ from the form's: `account` goes out as `phone`, `invitationCode` as
 * `invCode`.
 */
export const registerStore = ({ userName, account, password, invitationCode }: StoreRegistration, verCode: string) =>
  storeRequest.post('/auth/register', { userName, phone: account, password, verCode, invCode: invitationCode }, { ifLost: '可能已经注册成功，请先尝试登录。' })

export const sendCompanyCode = (phone: string) =>
  companyRequest.get('/system/api/user/verification/code', { params: { phone } })

export const resetPassword = (reset: { phone: string, code: string, pwd: string }) =>
  storeRequest.post('/system/api/findPwd', reset, { ifLost: '密码可能已经重置，请先用新密码登录。' })

export const updateName = (userName: string) =>
  storeRequest.put('/system/user/profile', { userName })

/**
 * Both values travel in the query string; the request has no body.
 */
export const updatePhone = (change: { phone: string, code: string }) =>
  storeRequest.put(`/system/user/profile/updatePhone${toQueryString(change)}`)

export const updatePassword = (newPassword: string) =>
  storeRequest.put('/system/user/profile/updateNewPwd', { newPassword })

/** The company's back office expects the field. */
export const updateAvatar = ({ name, request }: EditionBase, filePath: string) =>
  request.upload('/system/user/profile/avatar', { filePath, name: 'avatarfile', ...name === 'company' && { formData: { user: 'photograph' } } })

export const deleteAccount = (confirmation: { pwd: string, content: string }) =>
  storeRequest.delete('/system/user/profile/delAccount', confirmation)

/** The company keeps its records, which go on naming the user. */
export const cancelCompanyUser = (userId: Id) =>
  companyRequest.put('/system/user/changeStatus', { status: 1, userId })

export interface Feedback {
  /** "1" a fault, "2" a wish. */
  type: string
  demandDescribe: string
  imageFirstUrl?: string
  imageSecondUrl?: string
  videoUrl?: string
}

/**
 * The keys are the editions' names, by which `sendFeedback` and `uploadForFeedback` look up their
 * path.
 */
const feedbackPaths = {
  store: { send: '/system/user/submitStore', upload: '/third/api/common/hw_obs/uploadFileReturnObsUrl' },
  company: { send: '/system/sysDemandFeedback/submit', upload: '/third/hw_obs/uploadFile' },
}

/**
 * `feedback` is spread last, so a `demandSource` in it would replace 'APP'.
 */
export const sendFeedback = ({ name, request }: EditionBase, feedback: Feedback) =>
  request.post(feedbackPaths[name].send, { demandSource: 'APP', ...feedback }, { ifLost: '可能已经提交成功，不需要重复提交。' })

/**
 * Takes the edition first and returns a function of one file, which can be handed on as an upload
 * handler.
 */
export const uploadForFeedback = ({ name, request }: EditionBase) => (file: UploadOptions) =>
  request.upload<UploadReply>(feedbackPaths[name].upload, file)
