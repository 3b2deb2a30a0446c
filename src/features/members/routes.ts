import type { MemberCard, MemberDetail } from '@/records/members'
import type { Id } from '@/records/reply'

interface OfMember {
  vipId: Id
}

declare module '@/framework/routes' {
  interface ScreenQueries {
    /** Without an id it is a new card. */
    '/pages-store/member/ck-manage/editing': { id?: string }
    '/pages-store/member/ck-manage/buy-ck': OfMember
    '/pages-store/member/ck-manage/buy-success': OfMember
    '/pages-store/member/ck-manage/write-off-ck': OfMember
    /** With the card lines as the back office wrote them. */
    '/pages-store/member/ck-manage/write-off-success': { magList: string }
    /** Without an id it is a new member. */
    '/pages-store/member/vip-manage/add-vip': { id?: Id }
    '/pages-store/member/vip-manage/detail': { id: Id }
    '/pages-store/member/vip-manage/record/recharge': OfMember
    '/pages-store/member/vip-manage/record/consumption': OfMember
    '/pages-store/member/vip-manage/purchased/secondary-card': OfMember
    '/pages-store/member/vip-manage/recharge/index': OfMember
    /** The member and the cards as they were before, with the uses added. `type` 2: to cards. */
    '/pages-store/member/vip-manage/resulte': { pageParams: { userInfo: MemberDetail, type: 2, ckList: (MemberCard & { useNum?: number })[] } }
  }
}
