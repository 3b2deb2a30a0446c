/*
 * Puts a company's senders, its receivers and the addresses of a single partner behind one
 * interface, so that the same screens can list and edit them. Replies are turned into a `Contact`
 * by `fromUserAddress` or `fromChannelAddress`; forms go back through `toUserAddress` or
 * `toChannelAddress`. Two marks run through it, `defaultFlag` and `tenantDefaultFlag`, and the
 * book decides which of them counts as `isDefault`. The books hold no state, and their methods
 * don't emit `contactChanged` themselves.
 */
import type { SenderAddressForm } from './sender-address'
import type { Rule } from '@/framework'
import type { ChannelAddress, ChannelAddressForm, ChannelAddressQuery } from '@/records/channels'
import type { ApiReply, Id, PagedReply, PageQuery } from '@/records/reply'
import type { UserAddress, UserAddressForm, UserAddressQuery } from '@/records/shipping'
import { CompanyApi } from '@/service/company-request'
import { asText, sameId } from '@/utils/common/ids'
import { mobilePattern, phonePattern } from '@/utils/common/patterns'
import { deleteUserAddress, insertAddressByChannelId, insertUserAddress, listUserAddresses, makeDefaultUserAddress, setTenantDefaultFlagById, updateUserAddress } from './requests'
import { emptyAddress, readRegion } from './sender-address'

/** Somebody whom a company sends to, or who sends for it. */
export interface Contact extends SenderAddressForm {
  id: Id
  fullAddress: string
  /** All that is known of the region where it was saved without a province. */
  cityName?: string
  /** Of their book. */
  isDefault: boolean
  /** The partner whose address it is. */
  channelId?: Id
  channelName?: string
  /** 1: the company's default receiver, whichever book it shows in. */
  tenantDefaultFlag?: number
}

/**
 * Without an `id` the address is new. `fullAddress` is left out because no request here sends it
 * back.
 */
export type ContactForm = Omit<Contact, 'id' | 'fullAddress'> & { id?: Id }

declare module '@/framework/events' {
  interface AppEvents {
    /** An address was changed in its book, or deleted. */
    contactChanged: [kind: ContactBook['kind'], id: Id, now?: Contact]
  }
}

/** One of a company's address books. */
export interface ContactBook {
  kind: 'sender' | 'partner'
  /**
   * Senders come under `data` and all at once, partners under `rows`; a reader of the reply has to
   * handle both.
   */
  find: (query: { selectParam: string } & PageQuery) => Promise<PagedReply<Contact> | ApiReply<Contact[]>>
  makeDefault: (contact: Contact) => Promise<unknown>
  remove: (id: Id) => Promise<unknown>
  add: (form: ContactForm) => Promise<unknown>
  change: (form: ContactForm) => Promise<unknown>
  phoneRule: Rule<ContactForm>
  /** A new address can at once become the default. */
  addsDefault?: boolean
  /** Its addresses may belong to a customer, or to none. */
  linksCustomer?: boolean
}

export const emptyContact = (): ContactForm => ({ ...emptyAddress(), isDefault: false })

/** In characters. */
export const longestContactStreet = 35

/**
 * An empty phone would fail `parcelPhoneRule` too, so the check for emptiness stands before it
 * with a message of its own.
 */
export const contactRules = ({ phoneRule }: ContactBook): Rule<ContactForm>[] => [
  [({ name }) => name, '姓名不能为空', 'name'],
  [({ phone }) => phone, '联系方式不能为空', 'phone'],
  phoneRule,
  [({ cityStr }) => cityStr, '地区不能为空', 'cityStr'],
  [({ detailAddress }) => detailAddress, '详细地址不能为空', 'detailAddress'],
]

/**
 * Splits the form's region into the fields that both kinds of address share. With "广东省/东莞市" there
 * is no third name, so `townName` becomes "东莞市", while `townCode` still comes from the third code
 * alone. An empty `cityStr` gives an empty `provinceName` and leaves the other two undefined.
 */
function toRegion({ city, cityStr }: ContactForm) {
  const [provinceCode, cityCode, townCode] = city
  const [provinceName, cityName, townName] = cityStr.split('/')
  return { provinceCode, provinceName, cityCode, cityName, townCode, townName: townName || cityName }
}

/**
 * What remains in `region` goes to `readRegion`, which leaves the form's region empty if there is
 * no province; `cityName` is kept beside it for that case.
 */
const fromUserAddress = ({ id, userName, userPhoneNumber, userDetailedAddress, defaultFlag, fullAddress, ...region }: UserAddress): Contact =>
  ({ id, name: userName, phone: asText(userPhoneNumber), ...readRegion(region), cityName: region.cityName ?? undefined, detailAddress: userDetailedAddress ?? '', fullAddress, isDefault: sameId(defaultFlag, 1) })

const toUserAddress = (form: ContactForm): UserAddressForm =>
  ({ id: form.id, userName: form.name, userPhoneNumber: form.phone, ...toRegion(form), userDetailedAddress: form.detailAddress })

/**
 * `flag` names the mark that `isDefault` is read from. An address with `defaultFlag` 0 and
 * `tenantDefaultFlag` 1 is no default in its partner's book, but is one among the receivers.
 * `tenantDefaultFlag` itself is carried along either way, since `partnerBook` has to send it back.
 */
const fromChannelAddress = (flag: 'defaultFlag' | 'tenantDefaultFlag') => (address: ChannelAddress): Contact => {
  const { addressId, channelId, channelName, contactName, contactPhontNumber, detailedAddress, fullAddress, tenantDefaultFlag } = address
  return {
    id: addressId,
    channelId: channelId ?? undefined,
    channelName: channelName ?? undefined,
    name: contactName,
    phone: asText(contactPhontNumber),
    ...readRegion(address),
    cityName: address.cityName ?? undefined,
    detailAddress: detailedAddress ?? '',
    fullAddress,
    tenantDefaultFlag: sameId(tenantDefaultFlag, 1) ? 1 : 0,
    isDefault: sameId(address[flag], 1),
  }
}

/**
 * Sends neither of the two marks: callers add what their book needs. The codes go out twice, one
 * by one and as the list `provincial`.
 */
const toChannelAddress = (form: ContactForm): ChannelAddressForm =>
  ({ id: form.id, channelId: form.channelId, contactName: form.name, contactPhontNumber: form.phone, ...toRegion(form), detailedAddress: form.detailAddress, provincial: form.city })

/** Who sends, and from where. */
export const findSenders = async (query: UserAddressQuery) => {
  const reply = await listUserAddresses(query)
  return { ...reply, data: reply.data.map(fromUserAddress) }
}

const findPartners = async (flag: 'defaultFlag' | 'tenantDefaultFlag', query: ChannelAddressQuery) => {
  const reply = await CompanyApi.getAddressByChannelId(query)
  return { ...reply, rows: reply.rows.map(fromChannelAddress(flag)) }
}

/** Who may receive a parcel. */
export const findReceivers = (query: ChannelAddressQuery) => findPartners('tenantDefaultFlag', { ...query, onlySellAndSendFlag: 1 })

/** With or without its area code, and an extension. */
const landlinePattern = /^(?:(?:\d{3}-)?\d{8}|(?:\d{4}-)?\d{7,8})(?:-\d+)?$/
/**
 * Takes "010-12345678" and "0755-1234567-12", but not "010-1234567": behind three digits of area
 * code there must be eight.
 */
const parcelPhoneRule: Rule<ContactForm> = [({ phone }) => mobilePattern.test(phone) || landlinePattern.test(phone), '联系方式格式错误', 'phone']

export const senderBook: ContactBook = {
  kind: 'sender',
  // Drops the page, as this list isn't paged.
  find: ({ selectParam }) => findSenders({ selectParam }),
  makeDefault: ({ id }) => makeDefaultUserAddress(id),
  remove: deleteUserAddress,
  add: form => insertUserAddress(toUserAddress(form)),
  change: form => updateUserAddress(toUserAddress(form)),
  phoneRule: parcelPhoneRule,
}

const partnerAddresses = {
  kind: 'partner',
  remove: CompanyApi.deleteAddressByChannelId,
  addsDefault: true,
} as const

/**
 * Here `isDefault` stands for the company's default receiver, so the mark is saved in the same
 * call as the address, as 1 or 0.
 */
const keepReceiver = (form: ContactForm) => ({ ...toChannelAddress(form), tenantDefaultFlag: Number(form.isDefault) })

export const receiverBook: ContactBook = {
  ...partnerAddresses,
  find: findReceivers,
  // Receivers may belong to different partners, so the partner is taken from the contact;
  // `partnerBook` uses its own `channelId` instead.
  makeDefault: ({ id, channelId }) => setTenantDefaultFlagById({ id, channelId }),
  add: form => CompanyApi.insertAddressByTenantId(keepReceiver(form)),
  // Needs a form with an `id`; the type alone doesn't ensure it.
  change: form => CompanyApi.updateAddressByChannelId({ ...keepReceiver(form), id: form.id! }),
  phoneRule: parcelPhoneRule,
  linksCustomer: true,
}

/** The addresses of one supplier or customer. */
export const partnerBook = (channelId: Id): ContactBook => ({
  ...partnerAddresses,
  find: query => findPartners('defaultFlag', { ...query, channelId }),
  makeDefault: ({ id }) => CompanyApi.setDefaultFlagById({ id, channelId }),
  // The mark needs the new address's id, hence a second call after the insert. `add` resolves
  // without waiting for it, and without an id the mark is skipped.
  async add(form) {
    const { data: id } = await insertAddressByChannelId({ ...toChannelAddress(form), channelId })
    // The address is there, whatever becomes of the mark.
    if (id && form.isDefault)
      CompanyApi.setDefaultFlagById({ id, channelId })
  },
  // Passes the company-wide mark on as it was, a missing one as 0. The partner's own mark isn't
  // sent: in this book `makeDefault` and `add` set it.
  change: form => CompanyApi.updateAddressByChannelId({ ...toChannelAddress(form), channelId, id: form.id!, tenantDefaultFlag: form.tenantDefaultFlag ? 1 : 0 }),
  phoneRule: [({ phone }) => phonePattern.test(phone), '请输入合法手机号/座机', 'phone'],
})
