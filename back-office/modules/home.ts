/*
 * Serves the often-used functions of a user's home and the pop-up shown there. Both are kept per
 * userId in the tables of all tenants. A stored choice replaces the default one, and the functions
 * still to choose from are whatever the current choice leaves over.
 */
import type { Colleague } from '../company-stock'
import type { Call, Operations } from '../operation'
import type { MenuEntry } from '@/records/account'
import { sameId } from '@/utils/common/ids'
import { ok } from '../reply'

/** The groups of the user's home from which often-used functions are chosen. */
function choices({ all, user }: Colleague) {
  // Only the first entry of the menu is taken as the home.
  const [home] = all.accounts.get({ userId: user.userId }).menu
  return home.children.filter(({ perms }) => perms !== '顶部功能')
}

/** Whoever has chosen none yet gets the first main functions. */
function chosen(call: Colleague): MenuEntry[] {
  const main = choices(call).find(({ perms }) => perms === '主要功能')
  // A stored choice counts even if its list is empty, as ?? passes over null and undefined only.
  return call.all.oftenUsed.find(call.user.userId)?.chosen ?? main?.children.slice(0, 8) ?? []
}

function popUpOf({ all, user }: Call) {
  const popUp = all.popUps.find(user.userId)
  return ok({ isPopUp: Boolean(popUp), imgUrl: popUp?.imgUrl ?? '' })
}

function readPopUp({ all, user }: Call) {
  // Removing the row is what marks the pop-up as read: the next question finds none and answers
  // isPopUp false.
  all.popUps.remove(user.userId)
  return ok()
}

export const company: Operations<'company'> = {
  'GET /system/app/menu/getUserOftenMenu': call => ok(chosen(call)),
  'GET /system/app/menu/getUserNotSettingOftenMenu': (call) => {
    // This may be the default choice, so its eight functions aren't offered again either.
    const taken = chosen(call)
    return ok(choices(call)
      .map(({ perms, children }) => ({ menuName: perms, children: children.filter(({ menuId }) => !taken.some(entry => sameId(entry.menuId, menuId))) }))
      .filter(({ children }) => children.length))
  },
  'POST /system/app/menu/putUserOftenMenu': ({ all, user, body }) => {
    // The old choice goes first, so that a user has one row at most.
    all.oftenUsed.remove(user.userId)
    all.oftenUsed.insert({ userId: user.userId, chosen: body })
    return ok()
  },

  'GET /system/sysBannerInfo/getUserPopUp': popUpOf,
  'GET /system/sysBannerInfo/readPopUp': readPopUp,
}

export const store: Operations<'store'> = {
  'GET /system/userMenu/getPopUp': popUpOf,
  'GET /system/userMenu/readPopUp': readPopUp,
}
