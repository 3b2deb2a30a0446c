import type { OutboundDraft, PurchaseDraft } from '@/records/baskets'
import type { Id } from '@/records/reply'
import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { Reported, toast } from '@/framework'
import { storage } from '@/platform/storage'
import { companyRequest } from '@/service/company-request/client'
import { useCompanyUserInfoStore, useStoreUserInfoStore } from './user-info'

interface Owned<List> {
  owner: string
  dataList: List
}

const areRecords = (rows: unknown) => Array.isArray(rows) && rows.every(row => row !== null && typeof row === 'object')

/** A list that survives restarts and is found again only by the user who filled it. One that can't be read any more begins anew. */
function useOwnedList<List extends object>(key: string, empty: List, isReadable: (list: object) => boolean, user: () => { tenantId?: Id, userId?: Id }) {
  const owner = () => `${user().tenantId}/${user().userId}`
  const stored: object = new Object(storage.get(key))
  // An earlier install kept the bare list.
  const found = 'dataList' in stored ? stored : { dataList: stored }
  const kept = shallowRef(isReadable(new Object(found.dataList)) ? { owner: owner(), ...found } as Owned<List> : undefined)

  return {
    dataList: computed(() => kept.value?.owner === owner() ? kept.value.dataList : empty),
    /**
     * In memory at once; completes when it is stored. Otherwise the user is told, and what was added isn't in the list either;
     * what was `removed` stays out, for it may have been booked.
     */
    async keep(dataList: List, removed = false) {
      const before = kept.value
      const next = kept.value = { owner: owner(), dataList }
      try {
        await storage.set(key, next)
      }
      catch (cause) {
        if (!removed && kept.value === next)
          kept.value = before
        toast('保存失败，请检查手机存储空间')
        throw new Reported('Not stored', { cause })
      }
      return dataList
    },
    cleanDataList() {
      kept.value = undefined
      storage.remove(key)
    },
  }
}

/** What one sale takes out of a store's stock. An empty basket is an empty list. */
export const useOutboundBasket = defineStore('store-machine-pj-outbound', () => {
  const { dataList, keep, cleanDataList } = useOwnedList<OutboundDraft | never[]>(
    'store-matchine-pj-outbound',
    [],
    list => 'machineList' in list && 'accessoryList' in list && areRecords(list.machineList) && areRecords(list.accessoryList),
    () => useStoreUserInfoStore().userInfo,
  )
  return { dataList, setDataList: (draft: OutboundDraft) => keep(draft), cleanDataList }
})

/** The machines typed in for one company inbound. */
export const useInboundBasket = defineStore('company-purchase-enter-library-store', () => {
  const { dataList, keep, cleanDataList } = useOwnedList<PurchaseDraft[]>(
    'company-purchase-enter-library',
    [],
    areRecords,
    () => useCompanyUserInfoStore().userInfo,
  )

  async function updateDataList(draft: PurchaseDraft) {
    if (!dataList.value.some(({ uuid }) => uuid === draft.uuid)) {
      console.error('更新失败')
      throw new Error(`No draft ${draft.uuid}`)
    }
    return keep(dataList.value.map(other => other.uuid === draft.uuid ? draft : other))
  }

  /** False when the IMEI is free, else what to tell the user. */
  async function checkImei(imei: string, uuid?: string): Promise<false | { imei: string, msg: string }> {
    if (dataList.value.some(draft => draft.uuid !== uuid && draft.imeiNoFirst === imei))
      return { imei, msg: '手动入库有IMEI重复' }
    const { msg } = await companyRequest.ask('/erp/purchase/checkPurchaseSimpleProductImei', { imeiNoFirst: imei })
    return msg === '校验成功' ? false : { imei, msg: '库存中有IMEI重复' }
  }

  return {
    dataList,
    dataListTotal: computed(() => dataList.value.length),
    dataListTotalFee: computed(() =>
      (dataList.value.reduce((total, { purchaseAmount }) => total + Math.round(Number(purchaseAmount) * 100), 0) / 100).toFixed(2)),
    setDataList: (drafts: PurchaseDraft[]) => keep([...dataList.value, ...drafts]),
    updateDataList,
    removeDataList: (uuids: string[]) => keep(dataList.value.filter(({ uuid }) => !uuids.includes(uuid)), true),
    cleanDataList,
    checkImei,
  }
})
