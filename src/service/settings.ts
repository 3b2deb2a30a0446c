import { isNative } from '@/platform/device'

/** Build settings: the store back office's host, and the maker's web site. */
const {
  VITE_STORE_BASE_URL: storeBaseUrl,
  VITE_WEB_BASE_URL,
  VITE_MINI_PROGRAM_ID,
  VITE_PAYMENT_PAGE,
  VITE_WECHAT_APP_ID,
  VITE_WECHAT_UNIVERSAL_LINK,
  VITE_REGISTRATION_APP_ID,
  VITE_INVITATION_PICTURE,
  VITE_PRESALES_PICTURE,
  VITE_SERVICE_PICTURE,
  VITE_PAIPAI_MERCHANT_PAGE,
  VITE_PAIPAI_PICTURE,
  VITE_PAIPAI_BANNER,
  VITE_PAIPAI_BADGE,
  VITE_BUSINESS_PHONE,
  VITE_REVIEW_PICTURE,
  VITE_CO_SELLING_PICTURE,
  VITE_PLATFORM_ICONS,
  VITE_XIANYU_QUESTIONS,
  VITE_PARVEK_TUTORIAL,
  VITE_VARIDO_VIDEO,
  VITE_SHANHUI_TUTORIAL,
  VITE_FANXING_TUTORIAL,
  VITE_APPLICATION_PASSWORD,
  VITE_APPLICATION_CODE,
} = import.meta.env

export const webBaseUrl = VITE_WEB_BASE_URL

/** The maker's WeChat mini-program, which shared cards open. */
export const miniProgramId = VITE_MINI_PROGRAM_ID
/** Its page that takes payments. */
export const paymentPage = VITE_PAYMENT_PAGE
export const wechatRegistration = { appId: VITE_WECHAT_APP_ID, universalLink: VITE_WECHAT_UNIVERSAL_LINK }

/** A browser page can't call another host; there the address that served the app answers for both. */
export const storeApiBase = `${isNative ? storeBaseUrl : ''}/lite-api`
export const companyApiBase = `${isNative ? webBaseUrl : ''}/web-api`

/** The maker's web pages; in a browser the address that served the app has its own. */
export const webPageBase = isNative ? webBaseUrl : location.origin

/** The mini-program in which invited dealers register, as WeChat's own services know it. */
export const registrationAppId = VITE_REGISTRATION_APP_ID
export const invitationPicture = VITE_INVITATION_PICTURE

/** The QR code of whoever answers before a sale. */
export const presalesPicture = webPageBase + VITE_PRESALES_PICTURE
/** That of a company's customer service. */
export const servicePicture = webPageBase + VITE_SERVICE_PICTURE
/** What a dealer reads while a registration for co-selling waits. */
export const reviewPicture = webPageBase + VITE_REVIEW_PICTURE
/** Whom a dealer asks for one. */
export const coSellingPicture = webPageBase + VITE_CO_SELLING_PICTURE
/** What the back office shows beside a co-selling platform's name, from `platType` 1 on. */
export const platformIcons = VITE_PLATFORM_ICONS.split(',').map(path => webPageBase + path)
/** What dealers often ask about Xianyu. */
export const xianyuQuestions = webPageBase + VITE_XIANYU_QUESTIONS
/** How a company tops up the balance that pays its couriers. */
export const parvekTutorial = webPageBase + VITE_PARVEK_TUTORIAL

/** Where a Paipai shop shows its merchant id. */
export const paipaiMerchantPage = VITE_PAIPAI_MERCHANT_PAGE
/** What tells of selling there, and what decorates its quality reports. */
export const paipaiPictures = { introduction: webPageBase + VITE_PAIPAI_PICTURE, banner: webPageBase + VITE_PAIPAI_BANNER, badge: webPageBase + VITE_PAIPAI_BADGE }

/** Whom companies call about what the maker offers. */
export const businessPhone = VITE_BUSINESS_PHONE

/** How machines get here from each platform: a video and two pictures, or nothing. */
export const importTutorials = { varido: VITE_VARIDO_VIDEO, shanhui: VITE_SHANHUI_TUTORIAL, fanxing: VITE_FANXING_TUTORIAL }

/** What the company's back office expects with every application. */
export const applicationPassword = Number(VITE_APPLICATION_PASSWORD)
export const applicationCode = Number(VITE_APPLICATION_CODE)
