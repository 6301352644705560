/** A press that moves further, in pixels, is a drag and no click. */
const slop = 6

const axes = {
  x: { overflow: 'overflowX', content: 'scrollWidth', size: 'clientWidth', offset: 'scrollLeft', pointer: 'clientX' },
  y: { overflow: 'overflowY', content: 'scrollHeight', size: 'clientHeight', offset: 'scrollTop', pointer: 'clientY' },
}

/** The nearest element around this one that has more along an axis than it shows. */
function scrollerOf(element, axis) {
  if (!element)
    return undefined
  const { scrollingElement, defaultView } = element.ownerDocument
  const mayScroll = element === scrollingElement || /auto|scroll/.test(defaultView.getComputedStyle(element)[axis.overflow])
  return mayScroll && element[axis.content] > element[axis.size] + 1 ? element : scrollerOf(element.parentElement, axis)
}

/** Tells whether the page lets the touch scroll. Desktop browsers needn't have `TouchEvent`. */
function touch(type, target, { view, clientX, clientY, pageX, pageY, screenX, screenY }) {
  const finger = [{ identifier: 0, target, clientX, clientY, pageX, pageY, screenX, screenY }]
  const touches = type === 'touchstart' || type === 'touchmove' ? finger : []
  const event = new view.Event(type, { bubbles: true, cancelable: true })
  return target.dispatchEvent(Object.assign(event, { touches, targetTouches: touches, changedTouches: finger }))
}

/** The client is made for fingers. In its window the mouse then swipes, pulls and scrolls as one, and the wheel also moves rows. */
export function makeMouseAFinger(view) {
  let press
  let wasDrag = false
  const listen = (type, listener) => view.addEventListener(type, listener, { capture: true, passive: false })

  function beginDrag({ clientX, clientY }) {
    const [across, down] = [Math.abs(clientX - press.last.clientX), Math.abs(clientY - press.last.clientY)]
    if (Math.max(across, down) <= slop)
      return
    press.axis = across > down ? axes.x : axes.y
    press.scroller = scrollerOf(press.target, press.axis)
  }

  function release(type, event) {
    if (!press)
      return
    touch(type, press.target, event)
    wasDrag = Boolean(press.axis)
    press = undefined
  }

  listen('pointerdown', (event) => {
    wasDrag = false
    // In a field, dragging selects its text.
    if (event.pointerType !== 'mouse' || event.button !== 0 || event.target.closest('input, textarea'))
      return
    press = { target: event.target, last: event }
    touch('touchstart', press.target, event)
  })

  listen('pointermove', (event) => {
    if (press && !press.axis)
      beginDrag(event)
    if (!press?.axis)
      return
    const { target, axis, scroller, last } = press
    if (touch('touchmove', target, event) && scroller)
      scroller[axis.offset] -= event[axis.pointer] - last[axis.pointer]
    press.last = event
  })

  listen('pointerup', event => release('touchend', event))
  listen('pointercancel', event => release('touchcancel', event))
  listen('dragstart', event => event.preventDefault())

  listen('click', (event) => {
    if (wasDrag) {
      event.preventDefault()
      event.stopImmediatePropagation()
    }
    wasDrag = false
  })

  listen('wheel', ({ target, deltaY }) => {
    if (!scrollerOf(target, axes.y))
      scrollerOf(target, axes.x)?.scrollBy({ left: deltaY })
  })

  // Scroll bars would take from the width that the client is drawn for.
  const style = view.document.createElement('style')
  style.textContent = '* { scrollbar-width: none } ::-webkit-scrollbar { display: none }'
  view.document.head.append(style)
}
