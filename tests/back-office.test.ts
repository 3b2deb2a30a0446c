/*
 * Tests the back office on its own, without screens, by passing requests to its fetch. The helpers
 * sign a user in and send calls with his token; the expectations then compare the replies with
 * each other and with the tables behind them. Covered are sessions, tenants, stock and sales,
 * hidden amounts, refused deletions, empty stores, the catalogue and files. A new back office
 * starts with the same sample rows, so tests don't disturb one another unless one is handed on
 * deliberately. The last test asks the dev server instead.
 */
import type { BackOffice } from '#back-office/index'
import type { CatalogueSeries } from '@/records/catalogue'
import type { StockFilter, WholeStockRow } from '@/records/stock'
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { commands } from 'vitest/browser'
import { createBackOffice } from '#back-office/index'
import { refuse } from '#back-office/reply'

/** `call`: "GET /lite-api/system/user/getInfo". */
async function ask(backOffice: BackOffice, call: string, { token = '', body }: { token?: string, body?: object } = {}) {
  // The method and the path are separated by one space, so the path itself may not contain any.
  const [method, path] = call.split(' ')
  // Without a token the header is empty, and without a body none is passed on, which GET needs: a
  // Request refuses to be built with both.
  const response = await backOffice.fetch(new Request(new URL(path, location.href), {
    method,
    headers: { 'Authorization': token && `Bearer ${token}`, 'content-type': 'application/json' },
    body: body && JSON.stringify(body),
  }))
  return response.json()
}

/**
 * Works for sample accounts only, as the password is fixed. A refused sign-in has no `data`, so
 * this throws instead of returning an empty token.
 */
async function signIn(backOffice: BackOffice, prefix: string, username: string) {
  const { data } = await ask(backOffice, `POST ${prefix}/auth/login`, { body: { username, password: '123456' } })
  return data.access_token as string
}

// Each row gives the prefix, the user and the rights that getInfo has to report. The two prefixes
// name their rights differently, so every row lists only fields of its own side.
test.each([
  ['/lite-api', '13800138000', { functionPurviewKey: ['*:*:*'], user: { tenantAdminFlag: true } }],
  ['/lite-api', '13800138001', { functionPurviewKey: ['syncSell_select'], user: { isCost: 0 } }],
  ['/web-api', 'demo', { permissionsApp: ['*:*:*'], userDataPermissions: ['*:*:*'] }],
  ['/web-api', 'demo2', { userDataPermissions: ['retailPrice'] }],
])('%s: %s signs in with the sample password only', async (prefix, username, rights) => {
  const backOffice = createBackOffice()
  const refused = await ask(backOffice, `POST ${prefix}/auth/login`, { body: { username, password: '654321' } })
  expect(refused).toEqual({ code: 500, msg: '账号或密码错误' })

  const info = await ask(backOffice, `GET ${prefix}/system/user/getInfo`, { token: await signIn(backOffice, prefix, username) })
  expect(info).toMatchObject({ code: 200, ...rights })
  // The account's password may not come back with the user's data.
  expect(JSON.stringify(info)).not.toContain('123456')
})

test('only a session that has ended answers 401', async () => {
  const backOffice = createBackOffice()
  const info = 'GET /lite-api/system/user/getInfo'
  // Without any token the reply is 500; 401 is kept for sessions that once existed.
  expect(await ask(backOffice, info)).toMatchObject({ code: 500 })

  const signedOut = await signIn(backOffice, '/lite-api', '13800138000')
  // A second session of the same account. Signing out of the first must leave it working, and only
  // endSessions ends it.
  const expired = await signIn(backOffice, '/lite-api', '13800138000')
  await ask(backOffice, 'DELETE /lite-api/auth/logout', { token: signedOut })
  expect(await ask(backOffice, info, { token: signedOut })).toEqual({ code: 401, msg: '登录状态已过期，请重新登录' })
  expect(await ask(backOffice, info, { token: expired })).toMatchObject({ code: 200 })

  backOffice.endSessions()
  expect(await ask(backOffice, info, { token: expired })).toMatchObject({ code: 401 })
})

test('an operation that nobody has written is named', async () => {
  // The message names the method and the path without the prefix, which is enough to find the
  // operation to write.
  expect(await ask(createBackOffice(), 'POST /web-api/erp/nobody/wroteThis')).toEqual({
    code: 500,
    msg: '演示后台还没有此接口：POST /erp/nobody/wroteThis',
  })
})

test('a tenant works on its own rows, in one back office', () => {
  const [backOffice, other] = [createBackOffice(), createBackOffice()]
  const { users } = backOffice.store
  // A view of the table that is limited to one tenant.
  const ours = users.of(1)
  const stranger = users.insert({ tenantId: 2, userName: '外人' })

  // The view sets its own tenant over the 2 given here, and the empty id gets the next free
  // number. Ids are counted over all tenants: if the stranger has 7, this row gets 8.
  const added = ours.insert({ userId: '', tenantId: 2, userName: '新店员' })
  expect(added).toMatchObject({ tenantId: 1, userId: Number(stranger.userId) + 1 })
  // An id is found as text as well as a number, and the row found is the very object that was
  // inserted.
  expect(ours.find(String(added.userId))).toBe(added)
  // Rows of another tenant can be neither found nor removed through the view, even by their exact
  // id or name.
  expect(ours.find(stranger.userId)).toBeUndefined()
  expect(ours.remove({ userName: '外人' })).toEqual([])

  // The second back office has tables of its own.
  expect(other.store.users.find({ userName: '新店员' })).toBeUndefined()
})

test('a test answers in place of an operation', async () => {
  const backOffice = createBackOffice()
  const call = 'GET /lite-api/system/config/configKey/wallet_ids'
  const asked = () => ask(backOffice, call)

  // The path is given without the prefix, though the call above has one.
  backOffice.answer('GET', '/system/config/configKey/wallet_ids', () => refuse('无权限', 5002))
  expect(await asked()).toEqual({ code: 5002, msg: '无权限' })

  // A later answer for the same operation takes the place of the earlier one. What it throws makes
  // the fetch itself fail, as a lost connection would.
  const restore = backOffice.answer('GET', '/system/config/configKey/wallet_ids', () => {
    throw new Error('No connection')
  })
  await expect(asked()).rejects.toThrow('No connection')

  restore()
  // After restoring, the back office's own reply is back, and not the refusal that was set first.
  expect(await asked()).toMatchObject({ code: 200, msg: '1' })
  // Every call is recorded, including the one that failed.
  expect(backOffice.requests).toHaveLength(3)
})

/** A back office, and the calls of one of the store's people. */
async function storeAs(username: string, backOffice = createBackOffice()) {
  // With a back office passed in, a second person signs in to the same tables, so that one can see
  // what the other did.
  const token = await signIn(backOffice, '/lite-api', username)
  // Only the first space is replaced, which puts the prefix in front of the path: "GET /erp/x"
  // becomes "GET /lite-api/erp/x".
  const call = (call: string, body?: object) => ask(backOffice, call.replace(' ', ' /lite-api'), { token, body })
  return { backOffice, call, ...backOffice.store }
}

/**
 * A machine as the form sends it, with numbers as text and empty strings for what was left open.
 * Tests spread it and change what they are about.
 */
const newMachine = {
  machineType: '1',
  categoryId: 1,
  categoryName: '手机',
  productName: '诺基亚 1110 黑色',
  imeiNoFirst: '356789109999999',
  purchaseAmount: '80.5',
  otherCostsAmount: '',
  wholesaleAmount: '',
  retailAmount: '150',
  paymentStatus: '1',
  channelId: 2,
  shopId: 2,
  shopName: '龙华分店',
  storeMallFlag: '2',
  isAddZvt: true,
  isCosell: false,
  switchSyncSell: '0',
  imageList: [],
  machinePropertyList: [],
  orderCheckDetail: null,
}

test('a machine that is booked in leads the list, counts, and leaves with its sale', async () => {
  const { call, machines, sales } = await storeAs('13800138000')
  const query = { machineType: '1', shopId: 2, pageNum: 1, pageSize: 5 }
  // Taken before the booking, as the later checks compare against it and not against fixed
  // numbers. The query names the type and shop of newMachine, or the new machine wouldn't count in
  // it.
  const before = await call('POST /erp/stock/selectMachineDetailStatistics', query)
  const purchaseTime = dayjs().format('YYYY-MM-DD HH:mm:ss')
  expect(await call('POST /erp/purchase/saveMachineReceipt', { ...newMachine, purchaseTime })).toMatchObject({ code: 200 })

  const { rows: [first], total } = await call('POST /erp/stock/selectMachineDetail', query)
  // The reply isn't a copy of the form: ids have become names, the cost is the number 80.5, and
  // both flags come back turned round, isAddZvt from true to false and isCosell from false to
  // true.
  expect(first).toMatchObject({ productName: '诺基亚 1110 黑色', channelName: '华强北批发档口', createBy: '陈志强', totalCost: 80.5, paymentStatus: 1, betweentNum: 0, isAddZvt: false, isCosell: true, publishPlatforms: ['小店'] })
  expect(total).toBe(before.data.inventoryNum + 1)
  expect((await call('POST /erp/stock/selectMachineDetailStatistics', query)).data).toEqual({ inventoryNum: total, totalCost: before.data.totalCost + 80.5 })

  const sale = { machineIds: [first.machineId, 1, 2], sellAmount: '1000', paymentStatus: '2', sellChannelId: 8, outboundDate: purchaseTime }
  const { data: sellParentNo } = await call('POST /erp/sell/outboundMachineBatch', sale)
  // The amount is split into whole cents, and the first sale takes the remainder: 1000 over three
  // machines is 333.34 + 333.33 + 333.33, which adds up to 1000 again.
  expect(sales.filter({ sellParentNo }).map(({ sellAmount }) => sellAmount)).toEqual([333.34, 333.33, 333.33])
  expect((await call(`GET /erp/sell/getAllSellDetailByParentNo?sellParentNo=${sellParentNo}`)).data).toMatchObject({ channelName: '张伟', totalAmount: 1000 })
  // Three machines were sold but the total falls by one, since machines 1 and 2 don't belong to
  // this query.
  expect((await call('POST /erp/stock/selectMachineDetail', query)).total).toBe(total - 1)

  // One that has gone holds back the others.
  expect(await call('POST /erp/sell/outboundMachineBatch', { ...sale, machineIds: [3, 1] })).toEqual({ code: 500, msg: '机器不在库存中，请刷新后重试' })
  expect(machines.get(3).machineStatus).toBe(2)
})

test('a bookkeeping entry takes one machine', async () => {
  const { call, bookkeeping, machines } = await storeAs('13800138000')
  await call('POST /erp/purchase/saveAccounts', { reType: 2, accountsAmount: '80.5', remark: '' })
  // The new entry stands last in the table; its flowId ties the machine to it.
  const entry = bookkeeping.rows.at(-1)!
  const machine = { ...newMachine, flowId: entry.flowId }
  expect(await call('POST /erp/purchase/accountsBindMachineReceipt', machine)).toMatchObject({ code: 200 })
  expect(machines.get(entry.machineId).productName).toBe('诺基亚 1110 黑色')
  // The IMEI is emptied because it is in stock by now: the refusal has to come from the entry, not
  // from the check for duplicates.
  expect(await call('POST /erp/purchase/accountsBindMachineReceipt', { ...machine, imeiNoFirst: '' })).toEqual({ code: 500, msg: '该记账已关联机器，请刷新后重试' })
})

test('every filter of the stock list narrows it to what it names', async () => {
  const { call } = await storeAs('13800138000')
  // The page is large enough to hold the whole list, so results can be compared completely.
  const list = async (query: object) => (await call('POST /erp/stock/selectMachineDetail', { ...query, pageSize: 999 })).rows as WholeStockRow[]
  // Empty strings and empty lists stand for filters that aren't set, so this returns all rows.
  const all = await list({ machineType: '', shopId: '', productNames: [], ownerId: '', purchaseAmountBegin: '' })
  const day = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD')

  // Pairs each query with a condition on the rows of the reply, which is worked out without the
  // back office. Days are compared as text: a time on day(3) begins with that date and sorts
  // before day(2), so the last day counts in full. Amounts include both ends, and a row without a
  // retail price fits no range, not even one that starts at 0.
  const filters: [query: Partial<StockFilter>, fits: (row: WholeStockRow) => boolean][] = [
    [{ machineType: '2' }, row => row.machineType === 2],
    [{ shopId: '2' }, row => row.shopId === 2],
    [{ productNames: ['iPhone 13', 'iPhone 11'] }, row => ['iPhone 13', 'iPhone 11'].includes(row.productName)],
    [{ channelIdList: ['3'] }, row => row.channelName === '龙岗回收老李'],
    [{ paymentStatus: '1' }, row => row.paymentStatus === 1],
    [{ zvtShare: '1' }, row => !row.isAddZvt],
    [{ storeMallFlag: '1' }, row => !row.publishPlatforms.includes('小店')],
    [{ purchaseTimeBegin: day(9), purchaseTimeEnd: day(3) }, row => row.purchaseTime > day(9) && row.purchaseTime < day(2)],
    [{ colorList: ['午夜色'], memoryList: ['128G', '256G'] }, row => row.color === '午夜色' && ['128G', '256G'].includes(row.memory)],
    [{ finenessList: ['8新'] }, row => row.fineness === '8新'],
    [{ ownerId: 2 }, row => row.createBy === '林小芳'],
    [{ purchaseAmountBegin: '1000', purchaseAmountEnd: '1480' }, row => Number(row.purchaseAmount) >= 1000 && Number(row.purchaseAmount) <= 1480],
    [{ retailAmountBegin: '0', retailAmountEnd: '1200' }, row => row.retailAmount !== '' && Number(row.retailAmount) <= 1200],
  ]
  for (const [query, fits] of filters) {
    const expected = all.filter(fits)
    // Without a match in the sample rows, two empty lists would agree and prove nothing.
    expect(expected.length, JSON.stringify(query)).toBeGreaterThan(0)
    // Compares the order as well as the rows: a filter may not reorder the list.
    expect(await list(query), JSON.stringify(query)).toEqual(expected)
  }
  // The usual order is the newest purchase first. toReversed makes a copy and leaves `all` as it
  // is.
  expect(await list({ isAsc: 'asc', orderByColumn: 'emp.purchase_time' })).toEqual(all.toReversed())
})

test('a clerk sees what the administrator lets him see, and no more', async () => {
  const { backOffice, call } = await storeAs('13800138001')
  const { rows: [first] } = await call('POST /erp/stock/selectMachineDetail', { machineType: '1' })
  // Amounts that the clerk may not see are replaced by "***", while the retail price stays a
  // number.
  expect(first).toMatchObject({ createBy: '林小芳', purchaseAmount: '***', totalCost: '***', wholesaleAmount: '***', retailAmount: 7300, isDelAuth: false })
  // A filter on a hidden amount finds nothing, as its matches would otherwise give the amount
  // away.
  expect((await call('POST /erp/stock/selectMachineDetail', { purchaseAmountBegin: '1' })).total).toBe(0)
  expect((await call('POST /erp/stock/selectMachineDetailStatistics', {})).data.totalCost).toBe('***')
  // A machine outside his view is reported as missing, not as forbidden, and shop 2 of newMachine
  // doesn't count as a choice for him.
  const refused: [msg: string, call: string, body?: object][] = [
    ['记录不存在', 'GET /erp/stock/getMachineById/1'],
    ['暂无权限，请联系管理员', 'POST /system/shop/insertOrUpdate', { shopName: '我的分店' }],
    ['请选择门店', 'POST /erp/purchase/saveMachineReceipt', newMachine],
  ]
  for (const [msg, name, body] of refused)
    expect(await call(name, body)).toEqual({ code: 500, msg })

  // Signs in to the same back office, to show that machine 1 does exist and has a cost.
  const administrator = await storeAs('13800138000', backOffice)
  expect(await administrator.call('GET /erp/stock/getMachineById/1')).toMatchObject({ data: { totalCost: 2180 } })
})

test('what others depend on stays', async () => {
  const { call, machines, shops, channels } = await storeAs('13800138000')
  const { imeiNoFirst: imei } = machines.get(1)
  // Each call would break something that is in use: a second machine with the same IMEI, a shop
  // that still holds stock, or a channel of the system's own.
  const refused: [msg: string, call: string, body?: object][] = [
    ['该IMEI已在库存中', `GET /erp/check/checkImei?imei=${imei}`],
    ['该IMEI已在库存中', 'POST /erp/purchase/saveMachineReceipt', { ...newMachine, imeiNoFirst: imei }],
    ['该门店还有库存机器，不能删除', 'DELETE /system/shop/del/1'],
    ['系统渠道不能修改或删除', 'DELETE /erp/channel/del/1'],
  ]
  for (const [msg, name, body] of refused)
    expect(await call(name, body)).toEqual({ code: 500, msg })

  // The counterparts that are allowed. With machineId=1 the check leaves out the machine itself,
  // so that editing it doesn't clash with its own IMEI.
  for (const name of [`GET /erp/check/checkImei?imei=${imei}&machineId=1`, 'DELETE /system/shop/del/3', 'DELETE /erp/channel/del/2'])
    expect(await call(name), name).toMatchObject({ code: 200 })
  expect([shops.find(3), channels.find(2)]).toEqual([undefined, undefined])
})

test('a store that has just registered works on empty tables', async () => {
  const backOffice = createBackOffice()
  const { users, accounts } = backOffice.store
  // A copy of user 1 under tenant 9 and without shops. The account copied next keeps the sample
  // password, which signIn relies on, and points to the new user.
  users.insert({ ...users.get(1), userId: 9, tenantId: 9, shopId: [] })
  accounts.insert({ ...accounts.get('13800138000'), account: '13900000009', userId: 9 })
  const { call, machines } = await storeAs('13900000009', backOffice)

  // What each screen gets when there is nothing yet: empty lists, zeros, null or a default, but no
  // error.
  const reads: [call: string, reply: object][] = [
    ['POST /erp/stock/selectMachineDetail', { rows: [], total: 0 }],
    ['POST /erp/stock/selectMachineDetailStatistics', { data: { inventoryNum: 0, totalCost: 0 } }],
    ['GET /erp/stock/getBandProductByParam?machineType=1', { data: [] }],
    ['GET /system/shop/getUserShops', { data: [] }],
    ['GET /erp/channel/getListFirst?channelType=0', { data: null }],
    ['GET /erp/user/setting/getSettingData', { data: { purchaseType: 1 } }],
    ['GET /erp/ldx/getScore', { data: { score: 0 } }],
    ['GET /erp/zvt/getShopAuth', { data: 1 }],
    ['GET /erp/xy/store/getStoreStatistics', { authStatus: 4, isAdmin: true }],
  ]
  // The POST calls get an empty object, while the GET calls have to go without a body.
  for (const [name, reply] of reads)
    expect(await call(name, name.startsWith('POST') ? {} : undefined), name).toMatchObject({ code: 200, ...reply })

  await call('POST /system/shop/insertOrUpdate', { shopName: '第一家店' })
  const { data: [shop] } = await call('GET /system/shop/getUserShops')
  // The first shop of a tenant becomes the default without being asked to.
  expect(shop).toMatchObject({ shopName: '第一家店', isDefault: true })
  expect(await call('POST /erp/purchase/saveMachineReceipt', { ...newMachine, shopId: shop.id })).toMatchObject({ code: 200 })
  // The table is read for tenant 9 alone, as the sample rows of others share it.
  expect(machines.of(9).rows).toHaveLength(1)
})

test.each(['/lite-api/erp/common/product', '/web-api/erp/base/product'])('%s leads from categories to models', async (base) => {
  const backOffice = createBackOffice()
  const read = async (question: string) => (await ask(backOffice, `GET ${base}/${question}`)).data
  expect((await read('getCategoryAll'))[0]).toEqual({ zvCategoryId: 1, zvCategoryName: '手机' })
  expect((await read('getBrands/1'))[0]).toMatchObject({ zvBrandId: 1, zvBrandName: '苹果' })
  // The id is looked up by name, so the test doesn't depend on how series are numbered.
  const { zvSeriesId } = (await read('getSeriesList/1')).find(({ zvSeriesName }: CatalogueSeries) => zvSeriesName === 'iPhone 13系列')
  // "iphone13" finds "iPhone 13", so neither case nor spaces matter. The series comes first and
  // its models follow; the array has to have exactly these three entries.
  expect(await read(`getSeriesAndProductList/1?value=iphone13&seriesId=${zvSeriesId}`)).toMatchObject([
    { zvSeriesName: 'iPhone 13系列' },
    { zvProductName: 'iPhone 13', zvCategoryName: '手机' },
    { zvProductName: 'iPhone 13 mini' },
  ])
})

test('a stored file comes back whole', async () => {
  const backOffice = createBackOffice()
  const body = new FormData()
  // The bytes are all 200, a value that wouldn't survive being treated as UTF-8 text, and there
  // are 70,000 of them to show that a larger file arrives complete.
  body.append('file', new File([new Uint8Array(70_000).fill(200)], 'photo.png', { type: 'image/png' }))
  // Not sent through ask, which would turn the form into JSON. No content type is given either:
  // the Request sets it, along with the boundary between the parts.
  const reply = await backOffice.fetch(new Request(new URL('/lite-api/third/api/common/hw_obs/uploadFile', location.href), { method: 'POST', body }))
  const { data: { url } } = await reply.json()
  // The address in the reply can be read by the browser's own fetch, without the back office's.
  const stored = await (await fetch(url)).blob()
  expect([stored.type, stored.size, new Uint8Array(await stored.arrayBuffer()).at(-1)]).toEqual(['image/png', 70_000, 200])
})

test('the dev server runs the back office, too, and keeps what is uploaded under a short address', async () => {
  // The command runs on the side of the dev server and returns the address of the file and the
  // content read back from it.
  expect(await commands.uploadToServer('photo')).toEqual([expect.stringMatching(/^\/demo\/files\/\d+$/), 'photo'])
})
