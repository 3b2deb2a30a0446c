/*
 * Signs users in and out of the store and company editions; one factory, `useSession`, builds the
 * session for both stores. A sign-in fetches and keeps a token, clears what the former user left,
 * ends the other edition's session and then loads the user's info and permissions. The token also
 * marks the session for other stores, which compare it before they keep a late reply.
 */
import type { AccountInfo, LoginRequest } from '@/records/account'
import type { Id } from '@/records/reply'
import type { RequestClient } from '@/service/client'
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { dismissQuestions } from '@/framework'
import { loadDeviceId } from '@/platform/device'
import { protectedStorage } from '@/platform/protected-storage'
import { startPush } from '@/platform/push'
import { forgetToken, keepToken, keptToken } from '@/platform/session-token'
import { storage } from '@/platform/storage'
import { companyRequest } from '@/service/company-request/client'
import { storeRequest } from '@/service/store-request/client'
import { useInboundBasket, useOutboundBasket } from './baskets'
import { useCompanyXianyuStore } from './company-xianyu'
import { useStorePermissionStore } from './store-permission'
import { useCompanyUserInfoStore, useStoreUserInfoStore } from './user-info'
import { useStoreWallet } from './wallet'

export interface SignIn extends AccountInfo {
  /** Answer and id of a picture captcha. */
  code?: string
  uuid?: string
  /** Remember the account, or forget the one remembered. */
  storagePassword?: boolean
}

/**
 * What differs between the editions. Stores are handed over as functions and looked up at each
 * call, because these modules import each other in a circle and the two auth stores end each
 * other's sessions.
 */
interface SessionOf {
  edition: 'store' | 'company'
  request: () => RequestClient
  userInfo: () => { userInfo: { tenantId?: Id, userId?: Id }, updateUserInfo: () => Promise<unknown>, clearUserInfo: () => void }
  /** Goes on beside the sign-in. */
  updatePermission: () => Promise<unknown>
  /** At most one edition has a session. */
  endOther: () => void
  clearMore: () => void
  /** What a sign-out takes along, and a session that ended by itself leaves. */
  emptyBasket: () => void
}

/** Where the protected storage has the sessions and the remembered accounts. */
export const protectedKeys = ['store-token', 'company-token', 'store-accountInfo', 'company-accountInfo']

/** Visitors, whose token isn't kept, have agreed to nothing. */
export const isSignedIn = () => ['store-token', 'company-token'].some(key => keptToken(key))

function useSession({ edition, request, userInfo, updatePermission, endOther, clearMore, emptyBasket }: SessionOf) {
  const tokenKey = `${edition}-token`
  const accountKey = `${edition}-accountInfo`

  // Starts from the kept token, so a session goes on after a restart.
  const token = ref(keptToken(tokenKey))
  const accountInfo = ref<Partial<AccountInfo>>(protectedStorage.get<AccountInfo>(accountKey) ?? {})
  // True for visitors as well, since their token is put into the same ref; `isSignedIn` looks at
  // the kept tokens instead.
  const isLogin = computed(() => token.value !== '')
  // Identifies the user across tenants: tenant 7 and user 12 give "7/12". Undefined as long as no
  // user info is there, as after `clearUserInfo`.
  const user = computed(() => {
    const { tenantId, userId } = userInfo().userInfo
    return userId === undefined ? undefined : `${tenantId}/${userId}`
  })

  // An earlier install kept the account in the plain storage.
  const plainAccount = storage.get<AccountInfo>(accountKey)
  if (plainAccount) {
    // An account already in the protected storage wins. The plain copy is removed in either case,
    // so this move happens once.
    if (!accountInfo.value.account)
      setAccountInfo(plainAccount)
    storage.remove(accountKey)
  }

  function setAccountInfo(info: AccountInfo) {
    accountInfo.value = info
    protectedStorage.set(accountKey, info)
  }

  function forgetAccount() {
    accountInfo.value = {}
    protectedStorage.remove(accountKey)
  }

  // Nothing of the present session is touched until the login request has succeeded; a wrong
  // password leaves everything as it was. If loading the user info fails afterwards, the promise
  // rejects although the new token is already kept.
  async function userLogin({ account, password, code, uuid, storagePassword }: SignIn) {
    // Captcha fields are left out of the form when they are empty, instead of being sent as empty
    // text.
    const form: LoginRequest = { username: account, password, ...(code && { code }), ...(uuid && { uuid }) }
    await loadDeviceId()
    const { data } = await request().record<{ access_token: string }>('/auth/login', { body: form })
    token.value = data.access_token
    keepToken(tokenKey, token.value)
    // Of whoever was signed in before.
    userInfo().clearUserInfo()
    startPush()
    // Calls the other edition's `clearStorage`, not its `forgetUser`, so `emptyBasket` isn't run
    // there.
    endOther()

    if (storagePassword)
      setAccountInfo({ account, password })
    else
      forgetAccount()

    // Awaited, so that whoever called finds the user's info in place when the sign-in completes.
    await userInfo().updateUserInfo()
    // Not awaited, and a failure is swallowed: the sign-in stands without it, and
    // `ensurePermission` asks again when a screen needs the answer.
    updatePermission().catch(() => {})
  }

  // Ends the session on the phone only, without telling the back office. The token goes first:
  // replies still under way then no longer match it and are dropped by `ofThisSession`. The
  // remembered account stays.
  function clearStorage() {
    token.value = ''
    forgetToken(tokenKey)
    userInfo().clearUserInfo()
    clearMore()
    dismissQuestions()
  }

  /** Leaves nothing of the user's work on the phone. */
  function forgetUser() {
    clearStorage()
    emptyBasket()
  }

  /** When the back office doesn't answer, the session stays. */
  async function userLogOut() {
    // A rejection here skips `forgetUser`, which is what keeps the session.
    const reply = await request().delete('/auth/logout')
    forgetUser()
    return reply
  }

  return { token, user, accountInfo, isLogin, setAccountInfo, forgetAccount, userLogin, clearStorage, forgetUser, userLogOut }
}

export const useStoreAuthStore = defineStore('store-auth-store', () => {
  const session = useSession({
    edition: 'store',
    request: () => storeRequest,
    userInfo: useStoreUserInfoStore,
    updatePermission: () => useStorePermissionStore().updatePermission(),
    endOther: () => useCompanyAuthStore().clearStorage(),
    clearMore() {
      storage.remove('store-matchine-pj-outbound')
      useStoreWallet().clearData()
      useStorePermissionStore().forgetPermission()
    },
    emptyBasket() {
      for (const key of ['storage_mall_switch_key', 'storage_xianyu_switch_key', 'storage_findgoods_switch_key', 'store-repair'])
        storage.remove(key)
      useOutboundBasket().cleanDataList()
    },
  })

  /** A visitor's token lives in memory only. */
  async function touristLogin() {
    const { data } = await storeRequest.record<{ access_token: string }>('/auth/getVisitorToken', { body: {} })
    // Somebody may have signed in meanwhile.
    if (session.isLogin.value || useCompanyAuthStore().isLogin)
      return
    session.token.value = data.access_token
    useStoreUserInfoStore().updateUserInfo().catch(() => {})
  }

  return { ...session, touristLogin }
})

/**
 * The return type is written out because the two auth stores refer to each other, and TypeScript
 * can't infer types in a circle.
 */
export const useCompanyAuthStore = defineStore('company-auth-store', (): ReturnType<typeof useSession> => useSession({
  edition: 'company',
  request: () => companyRequest,
  userInfo: useCompanyUserInfoStore,
  updatePermission: () => useCompanyXianyuStore().updatePermission(),
  endOther: () => useStoreAuthStore().clearStorage(),
  clearMore: () => useCompanyXianyuStore().forgetPermission(),
  emptyBasket() {
    storage.remove('storage_zvtflag_switch_key')
    useInboundBasket().cleanDataList()
  },
}))
