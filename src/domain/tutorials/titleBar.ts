/** Pages that a web view may frame have a title bar unless their `isShowNavbar` says something other than 1. */
export const showsTitleBar = (isShowNavbar?: string) => !isShowNavbar || Number(isShowNavbar) === 1
