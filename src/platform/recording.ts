import { nativePlugin } from './plugin'

/** The plugin that records visits begins by being loaded. */
export const startRecording = () => void nativePlugin('Zorvik-Clarity')
