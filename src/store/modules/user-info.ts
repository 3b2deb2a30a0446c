/*
 * Keeps what the back office tells about the signed-in user, in memory and in storage, for each
 * edition. An update fetches the info and keeps it only if the session is still the one that
 * asked. Clearing empties both places, which happens at sign-out and also in the middle of each
 * sign-in. The computed values derive rights and role names from the kept info.
 */
import type { CompanyInfoReply, CompanyUserInfo, MenuEntry, MenuRouter, StoreInfoReply, StoreUserInfo } from '@/records/account'
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { storage } from '@/platform/storage'
import { companyRequest } from '@/service/company-request/client'
import { storeRequest } from '@/service/store-request/client'
import { sameId } from '@/utils/common/ids'
import { useCompanyAuthStore, useStoreAuthStore } from './auth'
import { ofThisSession } from './of-this-session'

/** A value that outlives a restart; null and absent ones are forgotten. */
function useStored<Value>(key: string, initial: Value) {
  // Read from storage once, when the store is set up; after that, memory leads and `keep` writes
  // through.
  const value = ref(storage.get<Value>(key) ?? initial)
  return {
    value,
    keep(now: Value | null | undefined) {
      // Replace values through `keep` instead of changing them in place: `initial` itself is put
      // back here, so a change made inside it would survive the forgetting.
      value.value = (now ?? initial) as typeof value.value
      if (now === null || now === undefined)
        storage.remove(key)
      else
        storage.set(key, now)
    },
  }
}

export const useStoreUserInfoStore = defineStore('store-userinfo-store', () => {
  const userInfo = useStored<Partial<StoreUserInfo>>('store-userInfo', {})
  const functionPurviewKey = useStored<string[]>('store-function-purview-Key', [])

  async function updateUserInfo(): Promise<StoreUserInfo> {
    // The user is returned even when the session has changed meanwhile; in that case nothing is
    // kept.
    const reply = await ofThisSession(useStoreAuthStore, () => storeRequest.get<StoreInfoReply>('/system/user/getInfo'), (reply) => {
      userInfo.keep(reply.user)
      functionPurviewKey.keep(reply.functionPurviewKey)
    })
    return reply.user
  }

  function clearUserInfo() {
    userInfo.keep(undefined)
    functionPurviewKey.keep(undefined)
  }

  // This is the ref itself, not its content, so the computed values below follow later updates.
  const user = userInfo.value
  /** Full rights stand above the switches, which keep what they were set to. A switch that isn't told refuses nothing. */
  const allows = (flag: 'isCost' | 'findGoods' | 'sellData', refusal: number) =>
    sameId(user.value.allAuth, 1) || !sameId(user.value[flag], refusal)

  return {
    userInfo: user,
    functionPurviewKey: functionPurviewKey.value,
    /** Not signed in: browsing with the visitors' tenant, or without any. */
    isVisitor: computed(() => ['', '-1001'].includes(String(user.value.tenantId ?? ''))),
    /** Of the store. */
    isAdministrator: computed(() => user.value.roles?.[0]?.roleKey === 'tenant_admin'),
    /** Cost prices, and what is owed. */
    seesCosts: computed(() => allows('isCost', 0)),
    /** On Zelvo塘. */
    mayBuy: computed(() => allows('findGoods', 0)),
    /** Any sales at all, if only the user's own. */
    seesSales: computed(() => !!user.value.tenantAdminFlag || allows('sellData', 2)),
    updateUserInfo,
    clearUserInfo,
  }
})

export const useCompanyUserInfoStore = defineStore('company-userinfo-store', () => {
  const userInfo = useStored<Partial<CompanyUserInfo>>('company-userInfo', {})
  const routers = useStored<MenuRouter[]>('company-routers', [])
  const permissions = useStored<string[]>('company-permissions', [])
  const userDataPermissions = useStored<string[]>('company-userDataPermissions', [])
  // Comes from none of the replies here: it is set through `keepOftenUsed`. `clearUserInfo`
  // empties it, so each sign-in starts without it.
  const oftenUsed = useStored<MenuEntry[]>('company-oftenUsed', [])

  async function updateUserInfo(): Promise<CompanyUserInfo> {
    const reply = await ofThisSession(useCompanyAuthStore, () => companyRequest.get<CompanyInfoReply>('/system/user/getInfo'), (reply) => {
      userInfo.keep(reply.user)
      permissions.keep(reply.permissionsApp)
      userDataPermissions.keep(reply.userDataPermissions)
    })
    return reply.user
  }

  // Separate from `updateUserInfo`, which doesn't load the menu: after a sign-in the routers stay
  // empty until this is called.
  async function updateRouters(): Promise<MenuRouter[]> {
    const reply = await ofThisSession(useCompanyAuthStore, () => companyRequest.list<MenuRouter>('/system/app/menu/getRoutersNew'), reply =>
      routers.keep(reply.data))
    return reply.data
  }

  function clearUserInfo() {
    // A new stored part has to join this list, or the next user would find the former one's value.
    for (const part of [userInfo, routers, permissions, userDataPermissions, oftenUsed])
      part.keep(undefined)
  }

  const roleText = computed(() => {
    // The first `value` is the ref that `useStored` gives, the second its content.
    const names = (userInfo.value.value.roles ?? []).map(({ roleName }) => roleName).join(' / ')
    // Searches the joined text, so part of a role name is enough: "店铺管理员 / 财务" becomes "管理员",
    // while "财务 / 采购" stays as it is. Without roles the text is empty.
    return names.includes('管理员') ? '管理员' : names
  })

  return {
    userInfo: userInfo.value,
    /** An administrator's other roles don't matter. */
    roleText,
    routers: routers.value,
    permissions: permissions.value,
    userDataPermissions: userDataPermissions.value,
    /** The functions that the user has chosen for the home. */
    oftenUsed: oftenUsed.value,
    keepOftenUsed: oftenUsed.keep,
    updateUserInfo,
    updateRouters,
    clearUserInfo,
  }
})
