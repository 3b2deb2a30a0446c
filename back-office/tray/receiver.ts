import { open } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'

/** The pages of the mini-program that the app has, too. */
const pages = {
  'pages-mall/share-index/index': '/pages-store/mall/share-index/index',
  'pages-mall/share-detail/index': '/pages-store/mall/share-detail/index',
  'pages-company/mall/share-detail/index': '/pages-company/mall/detail/index',
} as const

const pageOf = (path: string) => pages[path.split('?')[0].replace(/^\//, '') as keyof typeof pages]

export const canOpen = (path: string) => pageOf(path) !== undefined

/** Shows what somebody sees who taps a card in a chat. */
export async function openAsReceiver(path: string) {
  // The page of a company's machine is its dealer's own unless it was opened by itself.
  standIn.launchScene = 1154
  await open(pageOf(path), Object.fromEntries(new URLSearchParams(path.split('?')[1])))
  standIn.launchScene = undefined
}
