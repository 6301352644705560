const digit = (from: number, count: number) => (from + Math.floor(Math.random() * count)).toString(16)

/** A random UUID (version 4) and a check digit, by which the service knows this installation. */
export function createClientId(): string {
  const uuid = 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, place => place === 'x' ? digit(0, 16) : digit(8, 4))
  const sum = Array.from(uuid.replace('-', '')).reduce((sum, character) => sum + character.charCodeAt(0), 0)
  return uuid + sum % 7
}
