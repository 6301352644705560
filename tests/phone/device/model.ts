/**
 * Gives the measures of the played phone, upright or sideways, that the shell and the views answer
 * from.
 */
export type System = 'Android' | 'iOS'

export const systems: System[] = ['Android', 'iOS']

/** The phone that is played; all in pixels. */
export function modelOf(system: System, width = 390, height = 844) {
  const [top, bottom] = system === 'iOS' ? [59, 34] : [24, 0]
  return { system, version: system === 'iOS' ? '14.5' : '7.0', width, height, scale: 2, insets: { top, bottom, left: 0, right: 0, deviceBottom: bottom } }
}

/** While it is held sideways. */
export function sideways({ width, height, insets, ...model }: Model): Model {
  const atSide = { top: 0, bottom: 21, left: insets.top, right: insets.top, deviceBottom: 21 }
  // An iPhone of 390 by 844 becomes 844 by 390 with 59 at both sides, while Android keeps its
  // upright insets.
  return { ...model, width: height, height: width, insets: model.system === 'iOS' ? atSide : insets }
}

export type Model = ReturnType<typeof modelOf>
