import type { Contact } from '@/features/addresses/contact-books'
import type { Rule } from '@/framework'

/** Whoever receives machines of the stock is who buys them. */
export const soldTo: Rule<Pick<Contact, 'channelId'>> = [({ channelId }) => channelId, '当前地址没有关联客户，无法出库']
