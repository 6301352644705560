/* eslint-disable unicorn/prefer-dom-node-text-content -- Only what is drawn counts. */

export interface Findings {
  /** What may still mend itself: the page isn't there yet, or waits. */
  unfinished: string[]
  faults: string[]
}

export interface Expectations {
  /** Those of the catalogue, by which a text key is known. */
  namespaces: string[]
  mayBeEmpty: boolean
}

/** Tells what a user would find wrong with the page in front. It runs in the browser, so it uses nothing from outside itself. */
export async function inspect({ namespaces, mayBeEmpty }: Expectations): Promise<Findings> {
  // The advice to change the line is about the whole client, and says nothing of this page.
  if (document.querySelector<HTMLElement>('uni-modal')?.innerText.includes('网络异常'))
    document.querySelector<HTMLElement>('.uni-modal__btn')!.click()

  await new Promise(drawn => requestAnimationFrame(() => setTimeout(drawn)))
  for (const animation of document.getAnimations()) {
    if (animation.effect?.getComputedTiming().endTime !== Infinity)
      animation.finish()
  }

  const page = document.querySelector<HTMLElement>('uni-page:not([data-left]) uni-page-body')
  if (!page)
    return { unfinished: ['does not open'], faults: [] }

  const width = document.documentElement.clientWidth
  const all = (selector: string) => [...page.querySelectorAll<HTMLElement>(selector)].filter(element => element.checkVisibility({ visibilityProperty: true }))
  const nameOf = (element: Element) => `${element.localName}.${element.classList[0] ?? ''} "${element.textContent!.trim().slice(0, 12)}"`
  const isInView = (element: Element) => element.getBoundingClientRect().top < innerHeight && !isBeyond(element)
  const isContent = (element: Element) => !element.closest('.page-bar, .scroll-refresher')
  const hasWords = (element: Element) => [...element.childNodes].some(node => node instanceof Text && node.data.trim())

  function isBeyond(element: Element) {
    const { left, right } = element.getBoundingClientRect()
    return right > width + 1 || left < -1
  }

  /** What slides sideways, or is cut by its frame on purpose, may reach beyond the window. */
  function isFramed(element: Element): boolean {
    const frame = element.parentElement!
    if (frame === page || frame.matches('.page-content'))
      return false
    const { overflowX, overflowY } = getComputedStyle(frame)
    const scrollsDown = overflowX === 'hidden' && overflowY === 'auto'
    return scrollsDown ? isBeyond(frame) : overflowX !== 'visible' || isFramed(frame)
  }

  const shown = all('*')
  const words = [page.innerText, ...all('[aria-label]').map(({ ariaLabel }) => ariaLabel)].join('\n')
  const textKey = `\\b(?:${namespaces.join('|')})\\.(?!com?\\b|jp\\b|example\\b)[a-z]\\w+`
  const slips = words.match(new RegExp(`${textKey}|undefined|\\bnull\\b|NaN|\\[object \\w+\\]|Invalid Date|\\{\\w+\\}`, 'g')) ?? []
  // The framework draws web pages and its questions outside the page.
  const isCovered = [...document.querySelectorAll('body > iframe, uni-modal')].some(element => element.checkVisibility() && !element.matches('.uni-fade-leave-active'))
  const hasContent = isCovered || shown.some(element => isContent(element) && (hasWords(element) || element.matches('img, iframe, canvas')))
    || all('input').length > 0
  // The framework's own title bar has a back mark whenever there is a page below.
  const hasWayOn = isCovered || Boolean(document.querySelector('uni-page-head')) || all('[role=button], [role=tab], [role=link], uni-button').length > 0
  const waits = !isCovered && all('[role=progressbar]:not([aria-valuenow])').some(element => isContent(element) && isInView(element))

  return {
    unfinished: [
      ...hasContent || mayBeEmpty ? [] : ['is empty'],
      ...waits ? ['never stops loading'] : [],
    ],
    faults: [
      ...slips.map(slip => `shows "${slip}"`),
      ...all('img').filter(picture => picture instanceof HTMLImageElement && picture.complete && !picture.naturalWidth).map(picture => `has a broken picture: ${picture.getAttribute('src')}`),
      ...shown.filter(element => isBeyond(element) && !isFramed(element)).slice(0, 1).map(element => `is wider than the window: ${nameOf(element)}`),
      ...hasWayOn ? [] : ['has no way on'],
    ],
  }
}

/** Declines what the page in front asks, and marks that page as left. It runs in the browser too. */
export async function leave() {
  const answer = document.querySelector<HTMLElement>('.uni-modal__btn')
  if (answer?.checkVisibility()) {
    answer.click()
    // `toLogin` asks only once within this time. A timer of the page runs out after its own, however slow the machine is.
    await new Promise(done => setTimeout(done, 800))
  }
  document.querySelector('uni-page')?.setAttribute('data-left', '')
}
