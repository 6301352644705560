interface Size { resolutionWidth: number, resolutionHeight: number }

/**
 * Gives the screen the size that it has upright. The client stands upright only, but can be opened while the phone
 * still turns back from its side, and the framework keeps the first width that it hears.
 */
export function measureUpright(screen: { getCurrentSize: () => Size | undefined }) {
  const measure = screen.getCurrentSize.bind(screen)
  screen.getCurrentSize = () => {
    const { resolutionWidth = 0, resolutionHeight = 0 } = measure() ?? {}
    return { resolutionWidth: Math.min(resolutionWidth, resolutionHeight), resolutionHeight: Math.max(resolutionWidth, resolutionHeight) }
  }
}
