/*
 * Typed requests for the user's address book: reading the list or one entry, saving, choosing the
 * default and deleting.
 */
import type { Address } from '@/domain/account/user'
import { get, post } from '@/request'

type Region = Pick<Address, 'province' | 'city' | 'district' | 'cityId'>

export interface AddressForm extends Pick<Address, 'realName' | 'phone' | 'detail' | 'isDefault'> {
  /** 0 for a new one. */
  id: number
  address: Region
  postCode?: string
}

export const getAddressList = (query: { page: number, limit: number }) => get<{ list: Address[] }>('address/list', query)
export const getAddressDetail = (id: number) => get<Address | null>(`address/detail/${id}`)
/**
 * Serves adding and changing alike: `id` 0 in the form stands for a new address.
 */
export const editAddress = (form: AddressForm) => post<{ id: number }>('address/edit', form)
export const setAddressDefault = (id: number) => post('address/default/set', { id })
export const delAddress = (id: number) => post('address/del', { id })
