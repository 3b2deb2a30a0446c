import { leaveField, wait } from '@/framework'

/**
 * Runs what moves money: until its answer is there, nothing can be touched, typed or left.
 * When it is refused, a colleague may have moved some before: `refresh` asks what there is now.
 */
export async function uninterrupted<Result>(call: () => Promise<Result>, refresh?: () => unknown): Promise<Result> {
  leaveField()
  const stopWaiting = wait('正在处理')
  try {
    return await call()
  }
  catch (error) {
    refresh?.()
    throw error
  }
  finally {
    stopWaiting()
  }
}
