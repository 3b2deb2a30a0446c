import type { Id } from '@/records/reply'
import { launchScene } from '@/platform/runtime'

/** WeChat's codes for a page that was opened by itself, out of somebody's moments. */
const byItself = [1154, 1155]

/** Whether the page of a machine is seen by somebody who got it shared, and not by its dealer. */
export const isReceiver = (tenantId: Id | undefined) => !!tenantId && byItself.includes(launchScene() ?? 0)
