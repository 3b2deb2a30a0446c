import type { ApiReply } from '@/records/reply'
import { storeRequest } from '@/service/store-request/client'

/** A picture that each user of a store sees once. */
export const getPopUp = () =>
  storeRequest.get<ApiReply<{ isPopUp: boolean, imgUrl: string } | null>>('/system/userMenu/getPopUp')

export const readPopUp = () =>
  storeRequest.get('/system/userMenu/readPopUp')
