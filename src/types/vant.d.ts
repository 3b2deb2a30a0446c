import type { Signature } from 'vant'

declare module 'vue' {
  interface GlobalComponents {
    /** Vant's own types call it `Signature`, unlike all others. */
    VanSignature: typeof Signature
  }
}
