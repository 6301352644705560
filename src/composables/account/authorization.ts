import { oauth2Authorize } from '@/api/binding'
import { openWebview } from '../navigation/webPages'

/** What the authorisation server of the house knows this client by. */
const clientId = 'cXR3YS1wZW9ka2xNRQ==' // to be filled in

/** Opens another web service of the house, which is told who the user is. */
export async function authorization(redirectUri: string) {
  try {
    const link = await oauth2Authorize({
      clientId,
      responseType: 'code',
      redirectUri,
      state: String(Math.ceil(Math.random() * 10)),
      scope: JSON.stringify(['user.read']),
    })
    openWebview(`${link}&isApp=1`, { isAppUseSafeAreaBottom: true, showNavbar: false, inApp: 1 })
  }
  catch (error) {
    console.error('authorization error:', error)
  }
}
