import { useScreen } from '@/framework'
import { webPageBase } from '@/service/settings'

/** The ways to the maker's legal texts. */
export function useAgreements() {
  const { open } = useScreen()
  const show = (page: string, title: string) => () => open('/pages/common/privacy-webview/index', { url: `${webPageBase}/pc/${page}.html`, title })
  return {
    showAgreement: show('agreement', 'Zelvo管家软件服务协议'),
    showPrivacy: show('privacy', 'Zelvo管家隐私政策'),
  }
}
