/*
 * Lists a store's users and lets its administrator add, change and delete them; a separate request
 * lists users by role or name for the company edition. One person is spread over three tables
 * joined by userId: own.users has the profile and flags, own.operators the relationship and the
 * ticked functions, and all.accounts the login with its permission keys. Creating, changing and
 * deleting therefore have to keep the three in step. Creating and updating both end in save, which
 * derives the permission keys from the ticked functions.
 */
import type { StoreFunction } from '../data/operators'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { Reply } from '../reply'
import type { ClerkPermissionFlags, StoreUserInfo } from '@/records/account'
import type { FunctionPurviewNode, FunctionPurviewSet, SubUser, SubUserForm } from '@/records/operators'
import type { Id } from '@/records/reply'
import type { WorkRole } from '@/records/workbench'
import { holdsId, sameId } from '@/utils/common/ids'
import { mobilePattern } from '@/utils/common/patterns'
import { storeFunctions } from '../data/operators'
import { refuseOthersThanAdministrator } from '../machines'
import { ok, refuse } from '../reply'
import { hasRole, roleNames } from '../workbench'

/**
 * Works down the tree by calling itself for the parts. A function without parts gets no children
 * field at all, and one that needs no other gets null for both parent fields.
 */
const toNode = ({ id, name, needs, parts }: StoreFunction): FunctionPurviewNode => ({
  id,
  purviewName: name,
  disableParentId: needs ?? null,
  disableParentIdNum: needs ?? null,
  ...parts && { children: parts.map(toNode) },
})

/**
 * Only the ends of the tree yield keys: for a function with parts, its own id isn't looked at. If
 * 1 has the parts 11 with key a and 12 with key b, the selection 1 and 11 gives just a.
 */
const keysOf = (functions: StoreFunction[], selected: Id[]): string[] => functions.flatMap(({ id, key, parts }) =>
  parts ? keysOf(parts, selected) : key && holdsId(selected, id) ? [key] : [])

/** Whom the administrator may change: everybody else of the store. */
function operatorOf(call: Clerk, userId: Id) {
  // Updating and deleting both look the user up through here, so a clerk who isn't the
  // administrator is turned away before anything is read or changed.
  refuseOthersThanAdministrator(call)
  const operator = call.own.users.get(userId)
  return operator.tenantAdminFlag ? refuse('不能修改或删除管理员') : operator
}

/**
 * Picks the flags by name, so that other fields of the form, such as the phone, don't slip into
 * the user's row.
 */
const flagsOf = ({ allAuth, viewScope, updateScope, delScope, sellData, isCost, isWholesale, isRetail, accountDetail, xyView, findGoods }: SubUserForm): ClerkPermissionFlags =>
  ({ allAuth, viewScope, updateScope, delScope, sellData, isCost, isWholesale, isRetail, accountDetail, xyView, findGoods })

/** The phone number stays: it is the account. */
function save({ all, own }: Clerk, operator: StoreUserInfo, form: SubUserForm) {
  const { userId } = operator
  const { userName, relationship, shopIds, selectedId } = form
  Object.assign(operator, { userName, shopId: shopIds, ...flagsOf(form) })
  // A new user has no operators row yet; the first save creates it with nothing ticked.
  const more = own.operators.find(userId) ?? own.operators.insert({ userId, selectedId: [] })
  // A form without selectedId keeps the earlier selection, while an empty list replaces it and so
  // clears it.
  Object.assign(more, { relationship, ...selectedId && { selectedId } })
  // Has to follow the assignment above, because the keys are computed from the selection as it is
  // now stored. With allAuth 1 the single wildcard key takes their place, but the selection itself
  // stays in the row.
  all.accounts.update({ userId }, { functionPurviewKey: form.allAuth === 1 ? ['*:*:*'] : keysOf(storeFunctions, more.selectedId) })
  return ok()
}

/** As they are offered, and as records are signed. */
const staffOf = ({ own }: Clerk) => ok(own.users.rows.map(({ userId, userName }) => ({ userId, userName })))

/**
 * The tree is the same for everybody; just selectedId depends on the user, and is empty when there
 * is no operators row.
 */
const purviewSet = ({ own }: Clerk, userId: Id = ''): Reply => ok({
  purviewList: storeFunctions.map(toNode),
  selectedId: own.operators.find(userId)?.selectedId ?? [],
} satisfies FunctionPurviewSet)

/**
 * In the list of sub-users, a shop id that isn't found adds no name, so shopNames can be shorter
 * than shopIds.
 */
export const store: Operations<'store'> = {
  'GET /system/user/getSubUserList': ({ own, query: { userId } }) => ok(own.users.rows
    .filter(user => !userId || sameId(user.userId, userId))
    .map(({ phonenumber, tenantAdmin, shopId, ...user }): SubUser => ({
      ...user,
      phone: phonenumber,
      relationship: own.operators.find(user.userId)?.relationship ?? '',
      isTenAdmin: tenantAdmin,
      shopIds: shopId,
      shopNames: shopId.flatMap(id => own.shops.find(id)?.shopName ?? []),
    }))),
  'GET /system/user/getUsersByStatus': staffOf,
  'GET /system/user/getUsersByTenantId': staffOf,
  'POST /system/user/saveSubUser': (call) => {
    refuseOthersThanAdministrator(call)
    const { all, own, body } = call
    const { phone } = body as SubUserForm
    if (!mobilePattern.test(phone))
      refuse('手机号有误')
    // Looked up among all accounts and not just the store's own, since the phone number is the
    // login everywhere.
    if (all.accounts.some({ account: phone }))
      refuse('该手机号已有账号')
    // Name, shops and permission flags are still missing here; save fills them in from the form.
    const operator = own.users.insert({
      phonenumber: phone,
      avatar: '',
      roles: [{ roleKey: 'tenant_clerk', roleName: '店员' }],
      tenantAdminFlag: false,
      tenantAdmin: false,
      agent: false,
    })
    // Must come before save, which writes the permission keys by updating the account with this
    // userId.
    all.accounts.insert({ account: phone, password: phone.slice(-6), userId: operator.userId })
    return save(call, operator, body)
  },
  'POST /system/user/updateSubUser': call => save(call, operatorOf(call, call.body.userId), call.body),
  'DELETE /system/user/:userId': (call) => {
    // The administrator is refused here, before the first of the three removals.
    const { userId } = operatorOf(call, call.params.userId)
    call.own.users.remove(userId)
    call.own.operators.remove(userId)
    call.all.accounts.remove({ userId })
    return ok()
  },
  'GET /system/sysFunctionPurview/getAllFunctionPurview': call => purviewSet(call),
  'GET /system/sysFunctionPurview/getFunctionPurviewByUserId/:userId': call => purviewSet(call, call.params.userId),
}

export const company: Operations<'company'> = {
  /** By a role, by a part of the name, or everybody. */
  'GET /system/user/getUserInfoByRoleKeys': (call) => {
    const { roleKey = '' } = call.query
    const among = roleKey === 'user_all_withStopUseing'
      ? call.own.users.rows
      : call.own.users.filter(({ userId, userName }) => roleKey in roleNames ? hasRole(call, userId, roleKey as WorkRole) : userName.includes(roleKey))
    return ok(among.map(({ userId, userName }) => ({ userId, userName })))
  },
}
