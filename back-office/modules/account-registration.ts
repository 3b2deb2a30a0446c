/*
 * Opens accounts for new stores and companies and resets forgotten passwords. What can be refused
 * is checked first, the code from the text message is redeemed after that, and records are written
 * last, so a refused request leaves nothing half made. The order of writing matters too, since
 * later records carry the ids of the tenant and the user inserted before them.
 */
import type { Call, Operations } from '../operation'
import { fullRights } from '../data/account'
import { unlinkedShop } from '../data/xianyu'
import { ok, refuse } from '../reply'
import { redeemCode } from './account-codes'

function refuseKnown({ all }: Pick<Call, 'all'>, account: string) {
  if (all.accounts.some({ account }))
    refuse('该手机号已注册')
}

export const store: Operations<'store'> = {
  'GET /system/api/checkPhone': (call) => {
    refuseKnown(call, call.query.phone!)
    return ok()
  },
  'POST /auth/register': (call) => {
    const { all, body: { userName, phone, password, verCode, invCode } } = call
    refuseKnown(call, phone)
    // Checked before the code is redeemed, so that a mistyped invitation doesn't cost the user the
    // code. An empty one simply means that nobody invited them.
    const inviter = invCode ? all.tenants.find({ invCode }) ?? refuse('邀请码不存在') : undefined
    redeemCode(call, phone, verCode)

    // The invitation code is made of the last six digits of the phone number: one that ends in
    // 123456 gives ZV123456.
    const { tenantId } = all.tenants.insert({ tenantName: userName, invCode: `ZV${phone.slice(-6)}`, inviterPhone: '', accountDetail: 1, eleFlag: 0 })
    const shop = all.shops.insert({ tenantId, shopName: '总店' })
    all.xianyuStores.insert({ tenantId, ...unlinkedShop })
    const user = all.users.insert({ ...fullRights, tenantId, userName, phonenumber: phone, avatar: '', shopId: [shop.id] })
    all.accounts.insert({ account: phone, password, userId: user.userId, functionPurviewKey: ['*:*:*'] })
    // The value is one text with commas between the ids, so '5,8' becomes '5,8,9' for tenant 9.
    all.configuration.get('wallet_ids').configValue += `,${tenantId}`
    if (inviter) {
      // The invitation is noted on both sides: the new tenant gets the phone number of the
      // inviter's admin, and the inviter gets an entry naming the new user.
      all.tenants.get(tenantId).inviterPhone = all.users.get({ tenantId: inviter.tenantId, tenantAdmin: true }).phonenumber
      all.invitations.insert({ tenantId: inviter.tenantId, userName, phonenumber: phone })
    }
    return ok()
  },
  'POST /system/api/findPwd': (call) => {
    const { all, body: { phone, code, pwd } } = call
    const account = all.accounts.find(phone) ?? refuse('该手机号未注册')
    redeemCode(call, phone, code)
    account.password = pwd
    return ok()
  },
}

export const company: Operations<'company'> = {
  /** Who tells about the business applies, and is called back; everybody else proves the number. */
  'POST /system/api/user/register': (call) => {
    const { all, body: { companyName, mobile, password, code, teamSize } } = call
    refuseKnown(call, mobile)
    if (teamSize) {
      all.applications.insert({ companyName, mobile })
      return ok()
    }
    redeemCode(call, mobile, code)
    const [sample] = all.users.rows
    const user = all.users.insert({ ...sample, userId: '', tenantId: `${mobile}`, tenantName: companyName, userName: companyName, phonenumber: mobile, email: '' })
    all.xianyuStores.insert({ tenantId: user.tenantId, ...unlinkedShop })
    // Permissions and menu are taken over from the first account in the table, so there has to be
    // one.
    const { permissionsApp, userDataPermissions, menu } = all.accounts.rows[0]!
    all.accounts.insert({ account: mobile, password, userId: user.userId, permissionsApp, userDataPermissions, menu })
    return ok()
  },
}
