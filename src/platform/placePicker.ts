import { sandboxHost } from '@/config/hosts'
import { testIdentity } from './testIdentity'

/** Lets the user choose a place on a map, and gives its name; the empty text when none was chosen. */
export const choosePlace = () => new Promise<string>((done) => {
  if (__PHONE__)
    uni.chooseLocation({ success: ({ name }) => done(name), fail: () => done('') })
  else
    done(sandboxHost ? testIdentity.place : '')
})
