import { expect, test } from 'vitest'
import { createBackOffice } from '#back-office/index'
import { colleague } from './launch'

test('what an inbound form offers can be edited, and goes off sale with its machine', async () => {
  const backOffice = createBackOffice()
  const ask = colleague(backOffice, 'administrator')
  const phone = {
    shopId: 1,
    machineType: '1',
    categoryId: 1,
    categoryName: '手机',
    productId: 15,
    productName: 'iPhone 13',
    imeiNoFirst: '356789109999999',
    purchaseAmount: '2000',
    retailAmount: '2400',
    wholesaleAmount: '2200',
    imageList: [{ url: 'photo-1', type: 'image' }],
    switchSyncSell: '1',
  }
  expect(await ask('/erp/purchase/saveMachineReceipt', { ...phone, retailAmount: '' })).toMatchObject({ code: 500, msg: '请填写正确的售价' })
  expect(await ask('/erp/purchase/saveMachineReceipt', phone)).toMatchObject({ code: 200 })
  const { machineId } = backOffice.store.machines.get({ imeiNoFirst: phone.imeiNoFirst })
  const listing = async () => (await ask(`/erp/syncSell/getMachineDetailInfo?machineId=${machineId}`)).data
  const { id, platProductId, platDetailList } = await listing()
  expect(platDetailList).toMatchObject([1, 2, 3, 4, 5].map(platType => ({ platType, retailAmount: platType === 4 ? 2200 : 2400, productStatus: 4 })))
  const { data: report } = await ask(`/erp/syncSell/selectReportByMachineId?platProductId=${platProductId}`)
  expect(report).toMatchObject({ categoryName: '手机', templateId: 1, totalCost: 2000, erpMachineImageList: [{ viewType: 1, imgUrl: 'photo-1' }] })
  expect(report.reportContentList).toHaveLength(7)

  const lines = [{ platType: 3, retailAmount: '2300' }]
  expect(await ask('/erp/syncSell/listingPush', { zvMachineId: machineId, operateType: 3, machineChannelVOS: lines })).toMatchObject({ code: 500, msg: '该机器已同售，请勿重复发布' })
  await ask('/demo/reviews', { key: String(id), choice: '通过' })
  expect(await ask(`/erp/syncSell/revoke?id=${id}&status=3`)).toMatchObject({ code: 500 })
  await ask('/erp/sell/outboundMachineBatch', { machineIds: [machineId], sellAmount: '2350', sellChannelId: 8, paymentStatus: 2 })
  expect(await listing()).toMatchObject({ productStatus: 3, delistingReason: '机器已出库' })
  expect(await ask('/erp/syncSell/listingPush', { zvMachineId: machineId, operateType: 3, machineChannelVOS: lines })).toMatchObject({ code: 500, msg: '机器不在库存中，请刷新后重试' })
  const { rows } = await ask(`/erp/syncSell/getOperationLogByPlatType?machineId=${machineId}&platType=10`)
  expect(rows.map(({ operateContent }: { operateContent: string }) => operateContent)).toEqual(['下架：机器已出库', '审核通过，同售至平台', '提交审核'])
})
