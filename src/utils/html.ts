export const removeHtmlComments = (text: string) => text.replace(/<!--[\s\S]*?-->/g, '')
