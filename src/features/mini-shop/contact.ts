import { toast } from '@/framework'
import { openMap } from '@/platform/links'
import { callPhone } from '@/utils/common/callPhone'

export const callShop = (phone: string | null | undefined) => phone ? callPhone(phone) : toast('店铺未设置手机号')

/** In the phone's map app. The back office writes numbers as text, too. */
export function showWay({ address, ...position }: { address?: string | null, latitude?: number | string | null, longitude?: number | string | null }) {
  const [latitude, longitude] = [position.latitude, position.longitude].map(Number)
  if (latitude && longitude)
    openMap({ address: address || '店铺', latitude, longitude })
  else
    toast('店铺未设置定位')
}
