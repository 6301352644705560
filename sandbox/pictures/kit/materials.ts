import { dark, light } from './colour'
import { across, disc, line, slant } from './svg'

/** Lit from the upper left, as all things here are. */
export const matt = (colour: string) => slant(light(colour, 0.25), dark(colour, 0.2))

/** A round upright body: a tin, a tube, a vase. */
export const round = (colour: string) => across(dark(colour, 0.22), light(colour, 0.4), colour, dark(colour, 0.18), dark(colour, 0.4))

export const polished = (colour: string) => slant(light(colour, 0.7), colour, light(colour, 0.45), dark(colour, 0.35))

export const stitch = (d: string, colour = '#f3e3c4') => line(d, colour, 3, 'stroke-dasharray="9 7" opacity=".8"')

/** Long creases that show how cloth or leather falls. */
export const creases = (d: string, colour: string) => line(d, dark(colour, 0.6), 9, 'opacity=".13"')

export const shine = (d: string, width = 12, opacity = 0.4) => line(d, '#fff', width, `opacity="${opacity}"`)

export const stud = (x: number, y: number, radius: number, metal: string) => disc(x, y, radius, polished(metal), `stroke="${dark(metal, 0.5)}" stroke-width="1.5"`)

export const metals = { gold: '#d8b35a', silver: '#c9ccd3', rose: '#dba58d', steel: '#8f949e' }
export const allMetals = Object.values(metals)

export const leathers = ['#9a5a34', '#2e2b30', '#b5493f', '#d9b88c', '#33506b', '#5d7256', '#e7d9c9', '#6d3346', '#e0a99f']

export const vivid = ['#e8616b', '#3f74b5', '#f2b84b', '#58a58c', '#9a7fd1', '#ef8f5b', '#2f3a5c', '#f2a7b8']
