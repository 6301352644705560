type PhonePage = Page.PageInstance & { $getAppWebview: () => PlusWebviewWebviewObject }

/** Has iPhones not leave the page in front when the user swipes from an edge. */
export function switchOffBackGesture() {
  if (__PHONE__)
    (getCurrentPages().at(-1) as PhonePage).$getAppWebview().setStyle({ popGesture: 'none' })
}
