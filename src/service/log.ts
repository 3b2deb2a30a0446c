/** Tokens, passwords, SMS codes, identity and card numbers. */
const secret = /token|password|pwd|^code$|code(?:Value)?$|^idCard|^idNo|cardNo|bankNo|^bankCard$|^bankAccount$|CapitalCardId$|authorization/i
const harmless = /^(?:(?:province|city|district|town|area|logistics|inv)Code|tokenType)$/

/** What stands on a label, a customer's device password for one. */
const printed = /^(?:templateData|dataURL|thumbnail)$/

const isSecret = (name: string, value: unknown) =>
  secret.test(name) && !harmless.test(name) && ['string', 'number'].includes(typeof value)

const longest = 5000

/** The `code` of a reply is a number that tells how it went. */
function blank(value: unknown, isReply = false, isCode = false) {
  let room = longest
  return JSON.stringify(value, (name, inner) => {
    // A long list would be written out only to be cut off.
    room -= typeof inner === 'string' ? inner.length : 1
    if (room < 0)
      return undefined
    const tellsHowItWent = isReply && name === 'code' && typeof inner === 'number'
    return (isCode && name === 'msg') || (isSecret(name, inner) && !tellsHowItWent) || printed.test(name) ? '***' : inner
  })?.slice(0, longest)
}

function blankAddress(address: string): string {
  const [path, query = ''] = address.split(/\?(.*)/s)
  return query
    ? `${path}?${query.replace(/([^&=]+)=([^&]*)/g, (pair, name) => isSecret(name, '') ? `${name}=***` : pair)}`
    : path
}

/** Requests and replies name customers, with their numbers and addresses: in a release none reaches the phone's log. */
const log = import.meta.env.DEV ? console : undefined

/** Of money, and of the photos that prove whose it is, the log holds only how it went; of an SMS code, nothing. */
function write(how: 'warn' | 'error', title: string, address: string, content: () => unknown, code?: number) {
  if (address.includes('/erp/wallet/checkCode'))
    return
  if (/\/erp\/wallet\/|\/uploadFile/.test(address))
    log?.[how](title, address.split('?')[0], code ?? '')
  else
    log?.[how](title, blankAddress(address), content())
}

export const logRequest = (address: string, options: object) => write('warn', '接口入参：', address, () => blank(options))
export const logReply = (address: string, reply?: { code: number }) => write('warn', '接口出参：', address, () => blank(reply, true, address.includes('/authorizationToken')), reply?.code)
export const logFailure = (address: string, cause: unknown) => write('error', '接口失败：', address, () => cause)
