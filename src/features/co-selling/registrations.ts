import type { Edition } from '../edition'
import { ref } from 'vue'
import { useLastAnswer } from '@/composables/useLastAnswer'
import { modal, toast, useBusy, useLatest, useScreen } from '@/framework'
import { sameId } from '@/utils/common/ids'
import { platformOf } from './platforms'

const none = -1
const submitted = 0
const open = 2
const notOffered = 999

export const unregistered = { text: '未开通', color: 'bg-warning' }

/** Each state's name, and the colour of its tag. */
const states: Record<number, typeof unregistered> = {
  [none]: unregistered,
  [submitted]: { text: '待审核', color: 'bg-warning' },
  1: { text: '审核中', color: 'bg-warning' },
  [open]: { text: '已开通', color: 'bg-success' },
  3: { text: '审核驳回', color: 'bg-warning' },
  100: { text: '已关闭', color: 'bg-danger' },
  [notOffered]: { text: '待上线', color: 'bg-gray-500' },
}
const unknownState = { text: '未知', color: 'bg-gray-500' }

/** How far a dealer's registration on each platform is, asked for at each show. */
export function useRegistrations({ api, name }: Edition) {
  /** By platform. One that an answer leaves out stays as it was. */
  const known = ref<Record<number, number>>()
  const sells = useLastAnswer(`${name}-co-sells`)
  const maySell = ref(false)
  const newest = useLatest()
  const { loading, busy } = useBusy()

  async function load() {
    const { data } = await newest(api.getSalePlatformStatusList)
    sells.value = data.some(({ dataStatus }) => sameId(dataStatus, open))
    maySell.value ||= sells.value
    // The first one of a platform counts.
    known.value = { ...known.value, ...Object.fromEntries(data.map(({ platType, dataStatus }) => [platType, Number(dataStatus)]).reverse()) }
  }
  useScreen().onEachShow(load)

  const codeOf = (platform: number) => known.value?.[platform] ?? (platformOf(platform).registration?.later ? notOffered : known.value && none)

  return {
    loading,
    /** Some platform is open. */
    sells,
    /** Some platform is, or was a moment ago. */
    maySell,
    /** Undefined until it is known. */
    stateOf(platform: number) {
      const code = codeOf(platform)
      return code === undefined ? undefined : states[code] ?? unknownState
    },

    /** Goes on where a platform is open. */
    async publish(begin: () => unknown) {
      if (!maySell.value)
        await busy(load)
      maySell.value ? begin() : toast('平台暂未开通')
    },
    /** Begins a registration, or tells how far it is; `review` instead of a toast while it waits. */
    async choose(platform: number, register: () => unknown, review?: () => unknown) {
      if (codeOf(platform) === undefined)
        await busy(load)
      const code = codeOf(platform)!
      if (code === submitted && review)
        review()
      else if (code !== none)
        toast((states[code] ?? unknownState).text)
      else if ((await busy(() => api.getConfigKey('tongshou.open'))).msg === 'true')
        register()
      else
        modal({ content: '报名已截止\n下次报名以APP通知为准', confirmText: '我知道了', cancelText: '' })
    },
  }
}
