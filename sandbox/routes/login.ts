/*
 * Turns a proof of identity into an account and a token. A login by password, code or test
 * identity ends in loggedIn when there is an account. An outside identity without an owner gets a
 * key instead, and the client sends that key back to one of the binding endpoints, which joins the
 * identity to an account. Plain registration only creates the account, so a login has to follow
 * it.
 */
import type { Routes } from '.'
import type { World } from '../world'
import type { User } from '../world/users'
import type { AccountBinding } from '@/api/binding'
import type { BoundAccount, GoogleProfile, LoginAnswer, LoginRequest, Registration, RegistrationAnswer } from '@/api/login'
import { randomUUID } from 'node:crypto'
import { testIdentity } from '../../src/platform/testIdentity'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { demoAccount } from '../world/users'

/**
 * The last step of each successful login. A falsy logOff marks a closed account and is refused
 * before a token is made.
 */
function loggedIn(user: User, type: LoginAnswer['type'] = 'login'): LoginAnswer {
  if (!user.info.logOff)
    throw new Refusal(500, '该账号已注销')
  // A token is made only if the user has none, so a second login gets the same one and the first
  // stays valid.
  user.token ||= randomUUID()
  return { type, token: user.token, uid: user.info.uid, openId: '', key: '' }
}

/**
 * An empty password is refused even if the account has none set. An unknown account and a wrong
 * password give the same message.
 */
function byPassword({ users }: World, { account, password }: { account: string, password: string }): User {
  const user = users.byAccount(account)
  if (!user || !password || user.password !== password)
    throw new Refusal(500, '账号或密码错误')
  return user
}

/** A number that has proved itself has an account from then on. */
function byPhone({ users }: World, phone: string): LoginAnswer {
  // The type tells the client which case it was: 'login' for a known number, 'register' for one
  // that has just been given an account.
  const known = users.byAccount(phone)
  return known ? loggedIn(known) : loggedIn(users.register(phone), 'register')
}

function byIdentity({ identities }: World, identity: string): LoginAnswer {
  // No account is created for an unknown identity. The empty token and uid 0 say that nobody is
  // logged in yet, and the key is what the binding endpoints expect.
  const owner = identities.ownerOf(identity)
  return owner ? loggedIn(owner) : { type: 'register', token: '', uid: 0, openId: '', key: identities.keyFor(identity) }
}

/** Nobody can be asked from here whether a proof is good, so only those of the browser's test identity are. */
function expectProof(given: string, known: string) {
  if (given !== known)
    throw new Refusal(500, '授权失败')
}

function logIn(world: World, login: LoginRequest): LoginAnswer {
  switch (login.globalLoginTypeEnum) {
    case 'QUORVEL':
      return loggedIn(byPassword(world, login))
    case 'VERIFY':
      // The code has to be checked first, because byPhone would create an account for an unknown
      // number. The result of check isn't used, so only an exception can stop the login here.
      world.codes.check(login.account, login.captcha)
      return byPhone(world, login.account)
    case 'PHONE':
    case 'WECHAT_PROGRAM':
      // The token carries no number of its own, so a right one stands for the demo account's
      // phone.
      expectProof(login.phoneCode, testIdentity.carrierToken)
      return byPhone(world, demoAccount.phone)
    case 'IOS':
      expectProof(login.identityToken, testIdentity.apple.identityToken)
      return byIdentity(world, `apple:${testIdentity.apple.openId}`)
    default:
      // Takes every login type not named above. The prefix keeps identities of different providers
      // apart, even if their ids were the same.
      expectProof(login.code, testIdentity.wechatCode)
      return byIdentity(world, `wechat:${login.code}`)
  }
}

/**
 * Failures are returned as a status and a message rather than thrown, so the endpoint answers with
 * ok either way. The code is checked against the phone if there is one, and otherwise against the
 * email.
 */
function register({ users, codes }: World, { phone = '', email, password, captcha }: Registration & { phone?: string }): RegistrationAnswer {
  if (!codes.isRight(phone || email, captcha))
    return { status: 400, msg: 'codeError' }
  // The phone is optional, and '' must not be looked up as if it were an account.
  if (phone && users.byAccount(phone))
    return { status: 400, msg: 'phoneAbsent' }
  if (users.byAccount(email))
    return { status: 400, msg: 'emailExists' }
  const user = users.register(phone, { email, isSetPassword: true })
  user.password = password
  return { status: 200, msg: '' }
}

/** Every way into an account, and into a new one. */
export const login: Routes = (server, world) => {
  // onSend runs after the handler, so an account created by the request already exists when the
  // campaign gets the invite code. The hook belongs to the server instance, not to a single route.
  server.addHook('onSend', async request => world().campaigns.welcome(request.headers.invitecode))

  server.post<{ Body: LoginRequest }>('/global/login', ({ body }) => ok(logIn(world(), body)))
  server.post<{ Body: GoogleProfile }>('/google/login', ({ body }) => ok(byIdentity(world(), `google:${body.openId}`)))

  // The password check is passed as a function, so bind decides when the account is looked up. Its
  // refusal reaches the client through bind.
  const bind = (provider: string, binding: AccountBinding) => ok(loggedIn(world().identities.bind(binding.key, provider, () => byPassword(world(), binding))))
  server.post<{ Body: AccountBinding }>('/wechat/register/binding/quorvel', ({ body }) => bind('wechat', body))
  server.post<{ Body: AccountBinding }>('/ios/bindingQuorvel', ({ body }) => bind('apple', body))

  /** Who proves the number or address of an account that exists is logged in to that. */
  function complete(provider: string, { key, phone: account, captcha, email }: BoundAccount) {
    const { users, codes, identities } = world()
    codes.check(account, captcha)
    // With google the proven account is an email address, so the user is created without a phone.
    // Otherwise it is a phone number, and a missing email is stored as the text 'false'.
    const create = () => provider === 'google' ? users.register('', { email: account }) : users.register(account, { email: email || 'false' })
    // create runs only if no account has this number or address, so an existing account is never
    // registered twice.
    return ok(loggedIn(identities.bind(key, provider, () => users.byAccount(account) ?? create())))
  }
  server.post<{ Body: BoundAccount }>('/wechat/register/binding/email/phone', ({ body }) => complete('wechat', body))
  server.post<{ Body: BoundAccount }>('/wechat/register/google/binding/email/phone', ({ body }) => complete('google', body))

  server.post<{ Body: Registration & { phone: string } }>('/reg/regByPhone', ({ body }) => ok(register(world(), body)))
  server.post<{ Body: Registration }>('/reg/Quorvel', ({ body }) => ok(register(world(), body)))
  server.post<{ Body: { email: string } }>('/reg/sendEmailCode', ({ body: { email } }) => {
    // An address that is already in use gets status 211, and no code is sent.
    if (world().users.byAccount(email))
      return ok({ status: 211, msg: '' })
    world().codes.send(email)
    return ok({ status: 200, msg: '' })
  })

  server.get('/isNewUser', () => ok(null))
  server.get('/wechat/getLogo', () => ok({ logoUrl: '' }))
  server.post('/advertisers/getKey', (request) => {
    userOf(request, world())
    return ok(null)
  })
}
