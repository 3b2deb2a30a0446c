import type { LabelPrinter } from './label-printer'
import type { MiniProgramCard } from './wechat'
import { shallowReactive } from 'vue'

/** What left the phone, or would have: the demo tray and the tests read it. */
export interface Departure {
  kind: 'call' | 'link' | 'album' | 'install'
  text: string
  /** The address of one. */
  picture?: string
  at: number
}

async function pretendDownload(progress: (percent: number) => void, signal: AbortSignal) {
  for (let percent = 0; percent <= 100; percent += 10) {
    signal.throwIfAborted()
    progress(percent)
    await new Promise(resolve => setTimeout(resolve, 200))
  }
  return 200
}

/**
 * What a browser has in place of the phone. Tests and the demo tray set it; on a phone nobody reads it.
 * Every stand-in behaves as the phone would with these settings, refusals and cancellations included.
 */
export const standIn = shallowReactive({
  system: 'android' as 'android' | 'ios',
  network: 'wifi' as 'wifi' | 'cellular' | 'none',
  /** GCJ-02; null stands for a refused permission. */
  position: { latitude: 22.5431, longitude: 114.0579 } as { latitude: number, longitude: number } | null,
  /** What the next scan reads; null stands for a cancelled scan. */
  scanResult: null as string | null,
  /** WeChat's code for how a mini-program was opened; no app has one. */
  launchScene: undefined as number | undefined,
  bluetooth: true,
  /** Whether the user lets the app into the album. */
  album: true,
  /** Null while none is switched on. */
  labelPrinter: null as LabelPrinter | null,
  /** Whoever takes the cards for WeChat, and rejects one that isn't sent; null stands for a phone without WeChat. */
  wechat: null as ((card: MiniProgramCard) => Promise<void>) | null,
  /** Whoever opens a page of a mini-program, and answers with what that hands back; null stands for a phone without WeChat. */
  miniProgram: null as ((path: string) => Promise<string | undefined>) | null,
  /** Fetches a new version's package, and answers with a status. */
  download: pretendDownload as (progress: (percent: number) => void, signal: AbortSignal) => Promise<number>,
  departures: [] as readonly Departure[],
})

const initial = { ...standIn }

export function resetStandIn() {
  Object.assign(standIn, initial)
}

export function depart(kind: Departure['kind'], text: string, picture?: string) {
  standIn.departures = [...standIn.departures, { kind, text, picture, at: Date.now() }]
}
