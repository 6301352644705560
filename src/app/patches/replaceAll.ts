/** Older phones lack it. */
export function addReplaceAll() {
  // eslint-disable-next-line no-extend-native
  String.prototype.replaceAll ??= function (search: string | RegExp, replacement: unknown) {
    return this.split(search).join(replacement as string)
  }
}
