import { mask } from '@/utils/mask'

type Report = (event: string, params: unknown) => void

/** Tells the framework's own statistics of an event. They are there when manifest.json switches them on. */
export const reportToPlatform: Report = (event, params) => (uni as { report?: Report }).report?.(event, mask(params))
