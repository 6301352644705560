export function removeHtmlComments(text: string): string {
  // Behind it none is closed; looking for their ends would take long in a text full of them.
  const end = text.lastIndexOf('-->') + 3
  return text.slice(0, end).replace(/<!--[\s\S]*?-->/g, '') + text.slice(end)
}
