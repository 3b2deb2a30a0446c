import type { Call, Operations } from '../operation'
import { sameId } from '@/utils/common/ids'
import { captchaPicture } from '../captcha'
import { ok, refuse } from '../reply'

const fourDigits = () => String(1000 + Math.floor(Math.random() * 9000))

function sendCode({ all, depart }: Pick<Call, 'all' | 'depart'>, phone: string) {
  const code = fourDigits()
  all.smsCodes.remove(phone)
  all.smsCodes.insert({ phone, code })
  depart('sms', `${phone}：【Zelvo管家】验证码${code}，5分钟内有效`)
  return ok()
}

/** Whoever is, may have a number of their shop's confirmed, which needs no account. */
function isSignedIn(call: Call) {
  try {
    return !sameId(call.user.tenantId, -1001)
  }
  catch {
    return false
  }
}

/** Refuses a code that the number didn't get. Each serves once. */
export function redeemCode({ all }: Pick<Call, 'all'>, phone: string, code: unknown) {
  if (!all.smsCodes.remove({ phone, code: String(code) }).length)
    refuse('验证码错误或已失效')
}

export const store: Operations<'store'> = {
  'GET /code': ({ all }) => {
    const { uuid, text } = all.captchas.insert({ uuid: crypto.randomUUID(), text: fourDigits() })
    return ok(null, { uuid, img: captchaPicture(text) })
  },
  'POST /auth/verifyCode': (call) => {
    const { all, body: { phone, code, uuid, isReg } } = call
    const [captcha] = all.captchas.remove({ uuid })
    if (!captcha || captcha.text !== code)
      refuse('图形验证码错误')
    if (isReg === false && !isSignedIn(call) && !all.accounts.some(phone))
      refuse('该手机号未注册')
    return sendCode(call, phone)
  },
  /** To those who are signed in, without a picture to read. */
  'POST /zelvolite-auth/verifyCode': (call) => {
    if (!call.user || !call.all.accounts.some(call.body.phone))
      refuse('该手机号未注册')
    return sendCode(call, call.body.phone)
  },
}

export const company: Operations<'company'> = {
  'GET /system/api/user/verification/code': call => sendCode(call, call.query.phone!),
}
