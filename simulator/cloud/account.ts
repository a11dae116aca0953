import { type Account, digest, emailedCode, type Region, type World } from '../world.ts'
import type { CloudEndpoints } from './endpoints.ts'

const find = (world: World, region: Region, name: string | undefined) =>
  world.accounts.find(({ region: home, loginName }) => home === region && loginName === name)

/** The owner can name an account by its login name or by its e-mail address. */
const named = (world: World, region: Region, name: string | undefined) =>
  world.accounts.filter(
    account => account.region === region && name && [account.loginName, account.email].includes(name),
  )

/** 1: the name is in use; 2: it is the e-mail address of another account. */
export function conflict(world: World, region: Region, name: string | undefined) {
  if (find(world, region, name)) return 1
  return named(world, region, name).length ? 2 : 0
}

export function createAccount(world: World, region: Region, loginName: string, passwordDigest: string): Account {
  const userId = Math.max(...world.accounts.map(account => account.userId)) + 1
  const account: Account = {
    region,
    loginName,
    email: loginName,
    passwordDigest,
    userId,
    userName: loginName,
    userType: 5,
    activated: false,
    tokenId: digest(`${loginName} ${userId}`),
  }
  world.accounts.push(account)
  return account
}

export const account: CloudEndpoints = {
  open: {
    '/login/loginNew': ({ userName, password }, world, region) => {
      const found = find(world, region, userName)
      if (!found) return { exception: 0, result: null }
      if (found.passwordDigest !== password) return { exception: '用户名或密码错误', result: null }
      const { tokenId, userId, loginName, email, userType } = found
      return {
        exception: '成功!',
        result: {
          tokenId,
          userId,
          userName: found.userName,
          activeFlag: found.activated ? 1 : 0,
          email,
          loginName,
          userType,
        },
      }
    },

    '/loginnew/existUser': ({ loginName }, world, region) => ({ code: conflict(world, region, loginName) }),

    '/loginnew/regCode': ({ loginName }, world, region) => {
      const sent = !find(world, region, loginName)?.activated
      return { success: sent, code: sent ? 0 : 1 }
    },

    '/loginnew/reg': ({ loginName = '', regCode, password = '' }, world, region) => {
      const taken = conflict(world, region, loginName)
      if (taken) return { code: taken === 1 ? 1 : 7 }
      if (regCode !== emailedCode) return { code: 4 }
      createAccount(world, region, loginName, password)
      return { code: 0 }
    },

    '/loginnew/acList': ({ loginName }, world, region) => {
      const names = named(world, region, loginName).map(account => account.loginName)
      if (names.length > 1) return { code: 1, result: names }
      return { code: names.length ? 0 : 2 }
    },

    '/login/forgotPwd': ({ loginName }, world, region) => {
      const [found] = named(world, region, loginName)
      if (!found) return { exception: 0 }
      return found.email ? { exception: '成功!', result: found.userId } : { exception: 2 }
    },

    '/login/resetPwd': ({ varifyingCode, newPwd = '', reNewPwd, userId }, world, region) => {
      const found = world.accounts.find(account => account.region === region && account.userId === Number(userId))
      if (!found || varifyingCode !== emailedCode || newPwd !== reNewPwd) return { success: false }
      found.passwordDigest = digest(newPwd)
      return { success: true }
    },
  },

  signedIn: {
    '/loginnew/active': ({ code }, _, account) => {
      if (code !== emailedCode) return { code: 1 }
      account.activated = true
      return { code: 0 }
    },

    '/loginnew/delCode': () => ({ code: 0 }),

    '/loginnew/delUser': ({ delCode }, world, account) => {
      if (delCode !== emailedCode) return { code: 1 }
      world.accounts = world.accounts.filter(other => other !== account)
      world.sites = world.sites.filter(({ ownerId }) => ownerId !== account.userId)
      return { code: 0 }
    },

    '/mysite/showAsFirst': ({ siteId }, world, account) => {
      const site = world.sites.find(({ ids, ownerId }) => ids === Number(siteId) && ownerId === account.userId)
      if (!site) return { success: false }
      world.sites = [site, ...world.sites.filter(other => other !== site)]
      return { success: true }
    },
  },
}
