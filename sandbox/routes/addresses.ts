/*
 * Keeps the address book on the user record: list, detail, edit, default and delete. Editing also
 * creates, and both edit and the default route go through `setDefault`, so that setting one
 * default clears the others.
 */
import type { Routes } from '.'
import type { User } from '../world/users'
import type { AddressForm } from '@/api/address'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'

function setDefault({ addresses }: User, id: number) {
  // Every address is rewritten, so an id that matches none leaves the user without a default.
  for (const address of addresses)
    address.isDefault = address.id === id
}

function add({ addresses }: User) {
  // One above the highest id in use: 1 for an empty book, 8 when the highest is 7.
  const id = Math.max(0, ...addresses.map(({ id }) => id)) + 1
  const address = { id, realName: '', phone: '', province: '', city: '', district: '', cityId: 0, detail: '', postCode: '', isDefault: false }
  addresses.push(address)
  return address
}

export const addresses: Routes = (server, world) => {
  server.get<{ Querystring: { page?: string, limit?: string } }>('/address/list', request =>
    ok(pageOf(userOf(request, world()).addresses, request.query)))

  server.get<{ Params: { id: string } }>('/address/detail/:id', request =>
    ok(userOf(request, world()).addresses.find(({ id }) => id === Number(request.params.id)) ?? null))

  server.post<{ Body: AddressForm }>('/address/edit', (request) => {
    const user = userOf(request, world())
    const { id, address: region, ...rest } = request.body
    // Without an id a blank address is added to the book first and filled in below.
    const address = id ? user.addresses.find(address => address.id === id) : add(user)
    if (!address)
      throw new Refusal(500, '地址不存在')
    // The region arrives as a nested object and is spread flat onto the address, next to the other
    // fields.
    Object.assign(address, region, rest)
    if (address.isDefault)
      setDefault(user, address.id)
    return ok({ id: address.id })
  })

  server.post<{ Body: { id: number } }>('/address/default/set', (request) => {
    setDefault(userOf(request, world()), request.body.id)
    return ok(true)
  })

  server.post<{ Body: { id: number } }>('/address/del', (request) => {
    const user = userOf(request, world())
    user.addresses = user.addresses.filter(({ id }) => id !== request.body.id)
    return ok(true)
  })
}
