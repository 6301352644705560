/** The nearest value within two limits. Where they leave no room, the least holds. */
export const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most))
