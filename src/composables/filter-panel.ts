import type { InjectionKey, Ref } from 'vue'
import { inject, watch } from 'vue'

/** The name of a bar's open head; `''` while all are closed. */
export const openHeadKey: InjectionKey<Ref<string>> = Symbol('open head')
export const panelShownKey: InjectionKey<Readonly<Ref<boolean>>> = Symbol('panel shown')

/** Runs at every opening of the FilterHead panel in which the calling component stands. */
export function onPanelOpen(hook: () => unknown) {
  watch(inject(panelShownKey)!, shown => shown && hook(), { immediate: true })
}
