import { scanCode } from '@/platform/scanner'
import { numberOnCode } from './imei'

/** Undefined when the user cancels. */
export async function scanImei(): Promise<string | undefined> {
  const code = await scanCode()
  return code && numberOnCode(code)
}
