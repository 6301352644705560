/** Actions that only set a field: `setters<State>()({ setBannerIndex: 'bannerIndex' })`. */
export const setters = <State extends object>() => <Fields extends Record<string, keyof State>>(fields: Fields) =>
  Object.fromEntries(Object.entries(fields).map(([name, field]) => [name, function (this: State, value: never) {
    this[field] = value
  }])) as { [Name in keyof Fields]: (value: State[Fields[Name]]) => void }
