/*
 * Fills the tables that both sides share: settings of users, configuration values and advertising
 * banners. `both` returns the rows, and the module declaration gives them their types. The banner
 * pictures are drawn as SVG text and turned into addresses, so they need no image files.
 */
import type { SharedTables } from '../table'
import type { Id } from '@/records/reply'
import type { Banner, UserSetting } from '@/records/settings'
import { svgAddress } from '@/utils/common/addresses'
import { table } from '../table'

declare module '../table' {
  interface SharedTables {
    /** Of those who have changed something. */
    settings: Table<UserSetting & { userId: Id }>
    /**
     * Values are text whatever they mean, so a switch holds 'true' and not a boolean.
     */
    configuration: Table<{ configKey: string, configValue: string }>
    /** `type` says where they show: 2 below the label templates. */
    banners: Table<Banner & { bannerId: number, type: number }>
  }
}

/**
 * The gradient's id can be the same in every banner, as each picture is a document of its own.
 */
const banner = (text: string, from: string, to: string) => svgAddress(
  `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="160" font-family="sans-serif"><defs><linearGradient id="a"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs><rect width="750" height="160" fill="url(#a)"/><text x="48" y="94" font-size="40" font-weight="700" fill="#343434">${text}</text></svg>`,
)

export function both(): Partial<SharedTables> {
  return {
    settings: table('userId', []),
    configuration: table('configKey', [
      { configKey: 'sys.open.dis', configValue: 'true' },
      { configKey: 'tongshou.open', configValue: 'true' },
      { configKey: 'wallet_ids', configValue: '1' },
    ]),
    banners: table('bannerId', [
      { bannerId: 1, type: 2, bannerMainImg: banner('Zelvo打印机，连上就能打', '#FDE596', '#FDD345'), bannerUrl: 'https://www.zelvo.example/printer' },
      { bannerId: 2, type: 2, bannerMainImg: banner('标签纸满三卷包邮', '#E3F5EA', '#A6DFC0'), bannerUrl: '' },
    ]),
  }
}
