/** A mobile number of mainland China. */
export const checkPhone = (text: string) => /^1[3-9]\d{9}$/.test(text)

export const checkEmail = (text: string) => /^[\w.%+-]+@[a-z\d.-]+\.[a-z]{2,}$/i.test(text)

/** The longest that there are. A field that held less would make somebody else's address of one. */
export const emailLength = 254

/** 6 to 16 letters, digits and marks of a keyboard, without blanks and backquotes. */
export const checkPwd = (text: string) => /^(?!.*`)[\x21-\x7E]{6,16}$/.test(text)

/** What came by SMS or e-mail. */
export const checkCode = (text: string) => /^\d{6}$/.test(text)
