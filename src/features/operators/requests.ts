/*
 * Saves, deletes and looks up the operators of a store, all through the store client.
 */
import type { FunctionPurviewSet, SubUserForm } from '@/records/operators'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '@/service/path'
import { storeRequest } from '@/service/store-request/client'

/**
 * The `userId` decides: with one the operator is updated, without one a new one is saved, so an
 * edit must carry it along.
 */
export const saveSubUser = (operator: SubUserForm) =>
  storeRequest.post(operator.userId ? '/system/user/updateSubUser' : '/system/user/saveSubUser', operator, { seenIn: '店员管理' })

export const deleteSubUser = (userId: Id) =>
  storeRequest.delete(path`/system/user/${userId}`)

/** All functions of the app, and those that the operator may use. */
export const getFunctionPurview = (userId?: Id) =>
  storeRequest.get<ApiReply<FunctionPurviewSet | null>>(userId
    ? path`/system/sysFunctionPurview/getFunctionPurviewByUserId/${userId}`
    : '/system/sysFunctionPurview/getAllFunctionPurview')
