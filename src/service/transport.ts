import { isNative } from '@/platform/device'
import { nativeFetch } from '@/platform/http'

/** How long an answer is waited for, in milliseconds: to requests, uploads and downloads alike. */
export const patience = { most: 60_000 }

type Exchange = (address: string, init: RequestInit) => Promise<Response>

/** In a browser the address that served the app answers; tests put the demo back office here. */
let exchange: Exchange = isNative ? nativeFetch : (address, init) => fetch(address, init)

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
    }, patience.most)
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

/** Camera and album give addresses inside the app. */
export async function readLocalFile(path: string): Promise<File> {
  const content = await (await fetch(path)).blob()
  const ending = content.type.split('/')[1]?.split('+')[0] || 'bin'
  return new File([content], `${path.split('/').at(-1)!.split('?')[0]}.${ending}`, { type: content.type })
}
