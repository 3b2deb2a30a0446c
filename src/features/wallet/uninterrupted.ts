import { leaveField, wait } from '@/framework'

/** Runs what moves money: until its answer is there, nothing can be touched, typed or left. */
export async function uninterrupted<Result>(call: () => Promise<Result>): Promise<Result> {
  leaveField()
  const stopWaiting = wait('正在处理')
  try {
    return await call()
  }
  finally {
    stopWaiting()
  }
}
