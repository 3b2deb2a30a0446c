/** Requests, uploads and downloads alike. */
const patience = 60_000

type Exchange = (address: string, init: RequestInit) => Promise<Response>

/**
 * On a phone `fetch` goes through the system's own HTTP, in a browser to the address that served the app.
 * Tests put the demo back office here.
 */
let exchange: Exchange = (address, init) => fetch(address, init)

export function useTransport(given: Exchange) {
  exchange = given
}

/** Resolves with the body of whatever answer comes; rejects when none does. */
export async function send(address: string, init: RequestInit): Promise<string> {
  const abort = new AbortController()
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      abort.abort()
      reject(new Error('Timed out'))
    }, patience)
  })
  const answer = async () => {
    const response = await exchange(address, { ...init, cache: 'no-store', signal: abort.signal })
    return response.text()
  }
  try {
    return await Promise.race([answer(), timeout])
  }
  finally {
    clearTimeout(timer)
  }
}

/** Camera and album give addresses inside the app, which never go through the system's HTTP. */
export async function readLocalFile(path: string): Promise<File> {
  const read = (window as { CapacitorWebFetch?: typeof fetch }).CapacitorWebFetch ?? fetch
  const content = await (await read(path)).blob()
  const ending = content.type.split('/')[1]?.split('+')[0] || 'bin'
  return new File([content], `${path.split('/').at(-1)!.split('?')[0]}.${ending}`, { type: content.type })
}
