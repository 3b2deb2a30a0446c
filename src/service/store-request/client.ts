import type { RequestClient } from '../client'
import { useStoreAuthStore } from '@/store/modules/auth'
import { createClient } from '../client'
import { storeApiBase } from '../settings'

export const storeRequest: RequestClient = createClient({ baseUrl: storeApiBase, session: () => useStoreAuthStore() })

export { webBaseUrl } from '../settings'
