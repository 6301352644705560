/** Where a finger or the mouse is. */
export function pointOf(event: Partial<TouchEvent & MouseEvent>) {
  const { clientX, clientY, pageX, pageY } = event.touches?.[0] ?? event.changedTouches?.[0] ?? event
  return { x: clientX ?? pageX ?? 0, y: clientY ?? pageY ?? 0 }
}
