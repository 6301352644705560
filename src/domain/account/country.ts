/**
 * Turns country records into entries for a picker, sorted by a fixed list of codes and then by
 * label. In an entry `name` takes over the old `value`, and `value` becomes the id.
 */
export interface Country {
  countryId: number | string
  /** Two letters. */
  code: string
  name_cn: string
  value: string
}

/** Those that are chosen most. */
const first = ['CN', 'US', 'GB', 'JP', 'ID', 'KR', 'SG', 'TW', 'HK', 'MO', 'MY', 'TH', 'PH', 'VN', 'AU', 'NZ', 'CA', 'DE', 'FR', 'IT', 'ES', 'BR', 'MX']

/**
 * Codes that aren't listed share the place 23, behind MX at 22, which leaves their order to the
 * labels.
 */
const placeOf = ({ code }: Country) => first.includes(code) ? first.indexOf(code) : first.length

/**
 * The optional groups take in a prefix or suffix that is already there, so 中国台湾 stays as it is
 * instead of getting a second 中国.
 */
const labelOf = ({ name_cn }: Country) => name_cn
  .replace(/(?:中国)?(台湾|香港|澳门)/, '中国$1')
  .replace(/(Taiwan|Hong Kong|Macau|Macao)(?: China)?/, '$1 China')

/** The countries as pickers take them. */
export const countryChoices = (countries: Country[]) => countries
  .map(country => ({ country, label: labelOf(country) }))
  .sort((one, other) => placeOf(one.country) - placeOf(other.country) || one.label.localeCompare(other.label, 'zh'))
  .map(({ country, label }) => ({ ...country, text: label, label, name: country.value, value: country.countryId }))
