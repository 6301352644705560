/*
 * Serves the settings, language data and region lists that clients read. The answers come from the
 * world's settings or from fixed lists; the index alone is put together for its caller, whose
 * notices it carries.
 */
import type { Routes } from '.'
import { callerOf } from '../caller'
import { ok } from '../envelope'
import { countries, regions } from '../world/regions'

/** Records are kept in a table: what is deeper than a field stands there as JSON text. */
const asStored = (record: object | string) => typeof record === 'string'
  ? record
  : Object.fromEntries(Object.entries(record).map(([field, value]) => [field, value instanceof Object ? JSON.stringify(value) : value]))

/** What every client asks for at its start. */
export const settings: Routes = (server, world) => {
  // The switch and the notices stand after the spread, so they win over fields of the same name in
  // the stored index. The switch goes out as text.
  server.get('/index', (request) => {
    const { settings, payments, inbox } = world()
    return ok({ ...settings.index, roundUpSwitch: String(payments.settings.roundUpSwitch), notice: inbox.notices(callerOf(request, world())) })
  })
  server.get('/switch', () => ok(world().settings.switches))
  // Takes several keys at once, parted by commas: `a,b` gives an object with both, and a key that
  // no group has gets an empty list.
  server.get<{ Querystring: { groupKeys: string } }>('/index/page/config', ({ query }) =>
    ok(Object.fromEntries(query.groupKeys.split(',').map(key => [key, (world().settings.groups[key] ?? []).map(asStored)]))))
  server.get('/share', () => ok({ title: 'Brisoma，日本好物轻松代购' }))
  server.get('/image/domain', ({ protocol, host }) => ok(`${protocol}://${host}`))

  server.get('/language/translate/version', () => ok(world().settings.language.version))
  server.get('/language/translate/list', () => ok(world().settings.language.list))
  server.get('/annual/timeRange', () => ok(null))

  server.get('/city/list', () => ok(regions))
  // The first four countries are the hot ones, so the order of that list matters.
  server.get('/crm/country/getCountryWithHot', () => ok({ allCountries: countries, hotCountries: countries.slice(0, 4) }))
  server.get('/country/getCountryRegion', () => ok(countries.map(({ countryId, code, name_cn }) => ({ id: countryId, code, name: name_cn }))))
}
