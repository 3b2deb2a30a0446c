import type { Sample } from '.'

export default [
  { route: '/pages/common/init/index' },
  { route: '/pages/common/login/index' },
  { route: '/pages/library/index/index', mode: 'visitor' },
  { route: '/pages/start/index/index', mode: 'visitor' },
  { route: '/pages/my/index/index', as: 'administrator' },
  { route: '/pages-company/my/index/index', as: 'company' },
  { route: '/pages/common/register/store-register/index' },
  { route: '/pages/common/register/company-register/index' },
  { route: '/pages/common/verify-code/store-verify-code/index' },
  { route: '/pages/common/verify-code/company-verify-code/index' },
  { route: '/pages/common/reset-password/index' },
  { route: '/pages/common/privacy-webview/index', query: { title: 'Zelvo管家隐私政策', url: `${location.origin}/pc/privacy.html` } },
  { route: '/pages-store/my/setting/index', as: 'administrator' },
  { route: '/pages-store/my/setting/edit-name', as: 'administrator' },
  { route: '/pages-store/my/setting/edit-phone', as: 'administrator' },
  { route: '/pages-store/my/setting/edit-password', as: 'administrator' },
  { route: '/pages-store/my/setting/confirm-cancellation', as: 'administrator' },
  { route: '/pages-store/my/basic/index', as: 'administrator' },
  { route: '/pages-store/my/service/index', as: 'administrator' },
  { route: '/pages-store/my/feedback/index', as: 'administrator' },
] satisfies Sample[]
